using Engine.Text;

namespace Engine.Interface;

/// <summary>
/// Mirrors the positions and alignments of its children while the language is written from right to left, so that the first element of a
/// line is on the right. When a child's <see cref="Place"/> is set again, its alignment has to be set again, too.
/// </summary>
public sealed class ReadingOrder : LayoutGroup
{
    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Writing.Changed += RequestAgain;
    }

    protected internal override void OnDisabled() => Writing.Changed -= RequestAgain;

    protected internal override void Arrange()
    {
        foreach (var child in Object.Children)
        {
            if (child.Transform is not RectTransform rect || rect.IsMirrored == Writing.IsRightToLeft)
                continue;
            rect.Mirror();
            if (child.Get<IAligned>() is { } content)
                content.Align = content.Align.Mirrored();
        }
    }

    void RequestAgain() => Layout.Request(this);
}
