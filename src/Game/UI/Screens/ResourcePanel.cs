using Engine;
using Engine.Interface;
using Engine.Tasks;
using Look;
using Services;
using UI.Components;

namespace UI.Screens;

/// <summary>Adds a header with the player's gold and hearts to a screen, and hides all other headers in the meantime.</summary>
public sealed class ResourcePanel : UiComponent, ISurfaced
{
    List<HeaderPanelComponent> _otherResourcePanels = [];
    HeaderPanelComponent? _resourcePanel;

    /// <summary>The dimmed background of the popup, on which the header is shown.</summary>
    public Surface Surface => Surface.Dimmed;

    public bool ShowCoins { get; init; }
    public bool ShowHearts { get; init; }
    public bool ShowSettings { get; init; }

    protected override void OnCreated() => ShowHeader().Forget();

    protected override void OnDestroyed()
    {
        // A newer popup that is still open may have hidden this header. It then restores the other headers too, when it closes.
        var openPanels = App.Current.World.FindAll<ResourcePanel>();
        var newerPanel = openPanels.Find(panel => panel._otherResourcePanels.Contains(_resourcePanel!));
        if (newerPanel != null)
            newerPanel._otherResourcePanels.AddRange(_otherResourcePanels);
        else
            foreach (var header in _otherResourcePanels)
                if (!header.IsGone())
                    header.Active = true;
        _resourcePanel?.DeInit();
    }

    async Task ShowHeader()
    {
        _otherResourcePanels = ServiceLocator.UI.Canvas.Object.FindAll<HeaderPanelComponent>();
        foreach (var header in _otherResourcePanels)
            header.Active = false;
        _resourcePanel = await ServiceLocator.UI.CreateSubpanel<HeaderPanelComponent>(HeaderPanelComponent.Key, Object);
        _resourcePanel.Setup(ShowCoins, ShowHearts, ShowSettings);
    }
}
