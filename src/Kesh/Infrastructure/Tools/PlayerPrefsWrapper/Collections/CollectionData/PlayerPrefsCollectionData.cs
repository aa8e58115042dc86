using System.Globalization;

namespace Kesh.Infrastructure.Tools.PlayerPrefsWrapper.Collections.CollectionData;

/// <summary>Converts one element at a time to text and back.</summary>
public interface IPlayerPrefsCollectionData
{
    string GetValueString();
    void TryParseValue(string valueString);
}

public abstract class BasePlayerPrefsCollectionData<T> : IPlayerPrefsCollectionData
{
    /// <summary>The element to convert to text, or the result of the last conversion from text.</summary>
    public T Value { get; set; } = default!;

    public virtual string GetValueString() => Value?.ToString() ?? "";

    public virtual void TryParseValue(string valueString) { }

    public override bool Equals(object? obj) =>
        obj is BasePlayerPrefsCollectionData<T> other && EqualityComparer<T>.Default.Equals(Value, other.Value);

    public override int GetHashCode() => Value?.GetHashCode() ?? 0;
}

public sealed class PlayerPrefsIntCollectionData : BasePlayerPrefsCollectionData<int>
{
    public override string GetValueString() => Value.ToString(CultureInfo.InvariantCulture);

    /// <summary>Converts the text. Throws if it isn't an integer, so that the whole collection counts as unreadable.</summary>
    public override void TryParseValue(string valueString) => Value = int.Parse(valueString, CultureInfo.InvariantCulture);
}

public sealed class PlayerPrefsStringCollectionData : BasePlayerPrefsCollectionData<string>
{
    public PlayerPrefsStringCollectionData() => Value = "";

    public override string GetValueString() => Value;

    public override void TryParseValue(string valueString) => Value = valueString;
}

public sealed class PlayerPrefsDateTimeCollectionData : BasePlayerPrefsCollectionData<DateTime>
{
    public override string GetValueString() => Value.ToBinary().ToString(CultureInfo.InvariantCulture);

    /// <summary>Converts the text. Keeps the default date if the text isn't a number, so that the other dates can be read.</summary>
    public override void TryParseValue(string valueString)
    {
        if (long.TryParse(valueString, CultureInfo.InvariantCulture, out var binary))
            Value = DateTime.FromBinary(binary);
    }
}
