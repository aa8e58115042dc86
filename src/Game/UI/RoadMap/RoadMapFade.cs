using Engine.Interface;

namespace UI.RoadMap;

/// <summary>
/// Fades the marks of a level together with its upper edge, at the upper end of the map. Otherwise the marks on the lower edge
/// would still be visible when the rest of the level is gone.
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
