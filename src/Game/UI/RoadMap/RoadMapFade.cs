using Engine.Interface;

namespace UI.RoadMap;

/// <summary>
/// Lets the marks of a level go with its upper edge, when that comes to the map's upper end. Else they would still be there, on
/// the lower edge, when nothing else is left of the level.
/// </summary>
sealed class RoadMapFade(ScrollView view) : UiComponent
{
    protected override void OnLateFrame()
    {
        var offset = view.Content.Rect.AnchoredPosition.Y;
        var length = Math.Clamp(offset, 1, view.SoftEdge);
        foreach (var level in view.Content.Object.Children)
        {
            var top = -level.Rect.AnchoredPosition.Y - level.Rect.Height / 2;
            level.Get<RoadMapLevelBlockView>()?.MarksAlpha = Math.Clamp((top - offset) / length, 0, 1);
        }
    }
}
