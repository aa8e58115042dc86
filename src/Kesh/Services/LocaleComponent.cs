using Engine.Interface;

namespace Kesh.Services;

/// <summary>Shows the text of a key in the label on the same object. It looks the text up when it is enabled or changed.</summary>
public sealed class LocaleComponent(string id = "") : UiComponent
{
    /// <summary>So that a text with two places can be shown before anybody fills them.</summary>
    static readonly object[] Unfilled = ["", ""];

    object[] _parameters = Unfilled;

    public string Id { get; private set; } = id;

    public void SetId(string id)
    {
        Id = id;
        Localize();
    }

    /// <summary>The values for "{0}", "{1}" and so on.</summary>
    public void SetParameters(params object[] values) => Say(Id, values);

    public void Say(string id, params object[] values)
    {
        (Id, _parameters) = (id, values.Length > 0 ? values : Unfilled);
        Localize();
    }

    protected override void OnEnabled() => Localize();

    void Localize()
    {
        if (Id.Length == 0)
            return;
        var text = GlobalService.Localization.GetLocalizedString(Id, _parameters);
        if (text.Length > 0 && Get<Label>() is { } label)
            label.Text = text;
    }
}
