using Engine.Interface;

namespace UI.RoadMap;

/// <summary>
/// Fades the marks of a level together with its upper edge, at the upper end of the map, and the gate together with its middle.
/// Otherwise their lower edges would still be visible when the rest is gone.
/// </summary>
sealed class RoadMapFade(ScrollView view) : UiComponent
{
    protected override void OnLateFrame()
    {
        var offset = view.Content.Rect.AnchoredPosition.Y;
        var length = Math.Clamp(offset, 1, view.SoftEdge);
        foreach (var part in view.Content.Object.Children)
        {
            var top = -part.Rect.AnchoredPosition.Y - part.Rect.Height / 2;
            var alpha = Math.Clamp((top - offset) / length, 0, 1);
            part.Get<RoadMapLevelBlockView>()?.MarksAlpha = alpha;
            part.Get<RoadMapBlockerView>()?.Alpha = alpha;
        }
    }
}
