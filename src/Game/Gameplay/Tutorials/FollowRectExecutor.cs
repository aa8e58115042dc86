using Engine;
using Engine.Interface;

namespace Gameplay.Tutorials;

/// <summary>Keeps a rectangle at the position of another one.</summary>
public sealed class FollowRectExecutor
{
    readonly RectTransform _origin, _copy;
    readonly bool _updateSizeDelta;

    /// <param name="updateSizeDelta">Whether the rectangle also takes the other one's size.</param>
    public FollowRectExecutor(RectTransform origin, RectTransform copy, bool updateSizeDelta)
    {
        _origin = origin;
        _copy = copy;
        _updateSizeDelta = updateSizeDelta;
        copy.Position = origin.Position;
        if (updateSizeDelta)
            copy.Size = origin.Size;
    }

    /// <summary>Updates the rectangle. Call this in each frame.</summary>
    public void Execute()
    {
        if (_origin.Object.IsGone())
            return;
        var (position, wanted) = (_copy.Position, _origin.Position);
        // Depth doesn't matter in the interface.
        if (!Maths.Near(position.X, wanted.X) || !Maths.Near(position.Y, wanted.Y))
            _copy.Position = wanted with { Z = 0 };
        if (_updateSizeDelta && _copy.Size != _origin.Size)
            _copy.Size = _origin.Size;
    }
}
