using Engine.Interface;
using Look;
using UI.Components;
using UI.Components.BaseUIComponent;

namespace UI.Screens;

partial class LoadingScreen
{
    readonly LoadingComponent _loadingComponent;

    public LoadingScreen()
    {
        var scrim = new Scrim();
        var window = new Popup(height: 230)
        {
            Place = Place.Centre(480, 230),
            Children =
            [
                new Heading { Key = "Loading.Title", Place = Place.Top(50, 400, 60) },
                new WaitingDots { Place = Place.Bottom(50, 200, 40) },
            ],
        };
        Add(_loadingComponent = new(
            background: new()
            {
                ShowOnStart = false,
                Children = [scrim],
                Animation = new FadeShowHideAnimationDefault { CanvasGroup = scrim.Group },
            },
            view: new()
            {
                ShowOnStart = false,
                Children = [window],
                Animation = new DefaultShowHidePopupAnimation { Content = window.Transform, ContentCanvasGroup = window.Group },
            }));
    }
}
