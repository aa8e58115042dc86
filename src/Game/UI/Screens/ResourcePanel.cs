using Engine;
using Engine.Interface;
using Engine.Tasks;
using Kesh.Services.Ui;
using Look;
using Services;
using UI.Components;

namespace UI.Screens;

/// <summary>Adds a header with the player's gold and hearts to a screen. It replaces all other headers until the screen closes.</summary>
public sealed class ResourcePanel : UiComponent, ISurfaced
{
    List<HeaderPanelComponent> _otherResourcePanels = [];
    HeaderPanelComponent? _resourcePanel;

    /// <summary>The dimmed background of the popup, on which the header is shown.</summary>
    public Surface Surface => Surface.Dimmed;

    public bool ShowCoins { get; init; }
    public bool ShowHearts { get; init; }
    public bool ShowSettings { get; init; }

    protected override void OnCreated()
    {
        // The screen is still visible when it closes, so the headers fade into one another.
        Object.Parent?.Get<IScreenController>()?.OnClose += ShowOthers;
        ShowHeader().Forget();
    }

    protected override void OnDestroyed()
    {
        ShowOthers();
        _resourcePanel?.DeInit();
    }

    async Task ShowHeader()
    {
        // Headers that an open popup has hidden may still be fading out.
        var hidden = App.Current.World.FindAll<ResourcePanel>().SelectMany(static panel => panel._otherResourcePanels);
        _otherResourcePanels = [.. ServiceLocator.UI.Canvas.Object.FindAll<HeaderPanelComponent>().Except(hidden)];
        _otherResourcePanels.ForEach(static header => header.FadeOut());
        _resourcePanel = await ServiceLocator.UI.CreateSubpanel<HeaderPanelComponent>(HeaderPanelComponent.Key, Object);
        _resourcePanel.IsBesideSettings = _otherResourcePanels.Exists(static header => header.IsBesideSettings);
        _resourcePanel.Setup(ShowCoins, ShowHearts, ShowSettings);
    }

    void ShowOthers()
    {
        // A newer popup that is still open may have hidden this header. It then restores the other headers too, when it closes.
        var openPanels = App.Current.World.FindAll<ResourcePanel>();
        var newerPanel = openPanels.Find(panel => panel._otherResourcePanels.Contains(_resourcePanel!));
        if (newerPanel != null)
            newerPanel._otherResourcePanels.AddRange(_otherResourcePanels);
        else
            foreach (var header in _otherResourcePanels)
                if (!header.IsGone())
                    header.FadeIn();
        _otherResourcePanels = [];
    }
}
