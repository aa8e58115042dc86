using Engine.Interface;

namespace UI.RoadMap;

/// <summary>
/// Fades the marks of a level as a whole when the level's upper edge reaches the soft edge of the view, and the gate when its
/// middle does. The soft edge alone would leave their lower parts visible after the upper ones have vanished.
/// </summary>
sealed class RoadMapFade(ScrollView view) : UiComponent
{
    protected override void OnLateFrame()
    {
        var offset = view.Content.Rect.AnchoredPosition.Y;
        // The soft edge grows to its full length as the map is scrolled away from its upper end.
        var length = Math.Clamp(offset, 1, view.SoftEdge);
        foreach (var part in view.Content.Object.Children)
        {
            // A gate's own rectangle has no height, so this is its middle.
            var top = -part.Rect.AnchoredPosition.Y - part.Rect.Height / 2;
            var alpha = Math.Clamp((top - offset) / length, 0, 1);
            part.Get<RoadMapLevelBlockView>()?.MarksAlpha = alpha;
            part.Get<RoadMapBlockerView>()?.Alpha = alpha;
        }
    }
}
