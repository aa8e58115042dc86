namespace Engine.Interface;

/// <summary>
/// Resizes its object to the preferred size of its content: a list, a grid or a text. It grows away from the
/// side of the parent that it is anchored to.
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
