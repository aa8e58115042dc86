using Engine.Interface;
using Engine.Tasks;
using Look;
using UI.Components.BaseUIComponent;

namespace UI.Components.Home;

/// <summary>
/// A card that shows a quest, which the player can begin, continue, or wait for. Meant for new screens; the game doesn't use it
/// yet.
/// </summary>
public sealed class QuestPreviewComponent : UIElement
{
    public const float Width = 640, Height = 370;

    readonly Text _title = new Heading { Place = Place.TopBar(60, y: 32, sides: 40) };

    readonly QuestPreviewStateViewComponent[] _stateViews =
    [
        new QuestPreviewStateViewComponentCompleted(),
        new QuestPreviewStateViewComponentContinue(),
        new QuestPreviewStateViewComponentStartNew(),
    ];

    public QuestPreviewComponent()
    {
        Place = Place.Centre(Width, Height);
        Add(new Card { Children = [_title, .. _stateViews] });
    }

    public void SetView(QuestStateViewParameters parameters, bool immediate)
    {
        _title.Text = parameters.TitleLabel;
        var suitable = _stateViews.FirstOrDefault(view => view.IsSuitableState(parameters));
        suitable?.SetParameters(parameters);
        foreach (var view in _stateViews)
            if (view != suitable && view.IsShown)
                view.HideAsync(immediate).Forget();
        suitable?.ShowAsync(immediate).Forget();
    }
}
