using Engine.Text;

namespace Engine.Interface;

/// <summary>
/// Has the children change sides while the player reads from right to left: the sign that begins a line is then its rightmost.
/// </summary>
public sealed class ReadingOrder : LayoutGroup
{
    readonly HashSet<SceneObject> _turned = [];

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
            if (child.Transform is not RectTransform rect || _turned.Contains(child) == Writing.IsRightToLeft)
                continue;
            rect.Mirror();
            if (child.Get<IAligned>() is { } content)
                content.Align = content.Align.Mirrored();
            if (!_turned.Remove(child))
                _turned.Add(child);
        }
    }

    void RequestAgain() => Layout.Request(this);
}
