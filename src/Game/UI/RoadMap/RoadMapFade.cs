using Engine.Interface;

namespace UI.RoadMap;

/// <summary>
/// Fades each level's marks, and the gate, as a whole at the upper end of the view. The view's soft edge alone would hide their
/// upper parts first.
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
            // This is a level's upper edge. The gate's own rectangle has no height, so there it is the gate's middle.
            var top = -part.Rect.AnchoredPosition.Y - part.Rect.Height / 2;
            var alpha = Math.Clamp((top - offset) / length, 0, 1);
            part.Get<RoadMapLevelBlockView>()?.MarksAlpha = alpha;
            part.Get<RoadMapBlockerView>()?.Alpha = alpha;
        }
    }
}
