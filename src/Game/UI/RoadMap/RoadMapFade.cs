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
        // Distances are measured down from the upper end of the map.
        var viewTop = view.Content.Rect.AnchoredPosition.Y;
        // The soft edge grows to its full length as the map is scrolled away from its upper end.
        var fadeLength = Math.Clamp(viewTop, 1, view.SoftEdge);
        foreach (var part in view.Content.Object.Children)
        {
            // The rectangle of the gate has no height, so this is its middle.
            var partTop = -part.Rect.AnchoredPosition.Y - part.Rect.Height / 2;
            var alpha = Math.Clamp((partTop - viewTop) / fadeLength, 0, 1);
            part.Get<RoadMapLevelBlockView>()?.MarksAlpha = alpha;
            part.Get<RoadMapBlockerView>()?.Alpha = alpha;
        }
    }
}
