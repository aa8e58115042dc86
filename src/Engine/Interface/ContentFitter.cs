namespace Engine.Interface;

/// <summary>
/// Makes its object as large as the content on it, a list, a grid or a text, would like it to be. The side from which the
/// object hangs stays where it is.
/// </summary>
public sealed class ContentFitter : LayoutGroup
{
    public bool FitsWidth { get; set => Change(ref field, value); }
    public bool FitsHeight { get; set => Change(ref field, value); } = true;

    protected internal override void Arrange()
    {
        if (Get<IPreferredSize>() is not { } content)
            return;
        if (FitsWidth)
            Rect.Fit(axis: 0, content.PreferredSize.X);
        if (FitsHeight)
            Rect.Fit(axis: 1, content.PreferredSize.Y);
    }
}
