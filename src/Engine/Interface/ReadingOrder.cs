using Engine.Text;

namespace Engine.Interface;

/// <summary>
/// Mirrors the positions of its children while the language is written from right to left, so that the
/// first element of a line is on the right.
/// </summary>
public sealed class ReadingOrder : LayoutGroup
{
    readonly HashSet<SceneObject> _mirrored = [];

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
            if (child.Transform is not RectTransform rect || _mirrored.Contains(child) == Writing.IsRightToLeft)
                continue;
            rect.Mirror();
            if (child.Get<IAligned>() is { } content)
                content.Align = content.Align.Mirrored();
            if (!_mirrored.Remove(child))
                _mirrored.Add(child);
        }
    }

    void RequestAgain() => Layout.Request(this);
}
