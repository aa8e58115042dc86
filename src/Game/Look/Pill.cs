using Engine.Interface;

namespace Look;

/// <summary>
/// A card with round ends that holds short texts and icons. Its width fits its content, whatever width its place has.
/// </summary>
public class Pill : Card
{
    /// <summary>Stands for the width in the place of a pill, which takes the width of its content.</summary>
    public const float FittingWidth = 0;

    const float SidesShareOfHeight = 0.42f;

    private protected readonly Row Row = new() { Spacing = 12 };

    public Pill()
    {
        Object.Add(Row);
        Object.Add(new ContentFitter { FitsWidth = true, FitsHeight = false });
    }

    private protected override Surface DefaultMaterial => Surface.Below(this).Pill;

    protected override float RadiusAt(float height) => height / 2;

    protected override void OnCreated() => Row.Sides = SidesShareOfHeight * Rect.Height;
}

/// <summary>A pill with a single word that marks something, such as a hard level or a popular offer.</summary>
public class Tag : Pill
{
    public const float Height = 46;

    public Tag(string text = "")
    {
        Add(Label = new Heading(text) { Style = TextStyles.Tag });
        Style = ColorStyleType.Hard;
    }

    /// <inheritdoc cref="Text.Key"/>
    public string Key
    {
        set => Label.Key = value;
    }

    public Text Label { get; }
}
