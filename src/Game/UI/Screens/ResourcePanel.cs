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
        // If a newer popup has hidden this header and is still open, it restores the other headers when it closes.
        if (App.Current.World.FindAll<ResourcePanel>().Find(newer => newer._otherResourcePanels.Contains(_resourcePanel!)) is { } newer)
            newer._otherResourcePanels.AddRange(_otherResourcePanels);
        else
            foreach (var panel in _otherResourcePanels)
                if (!panel.IsGone())
                    panel.Active = true;
        _resourcePanel?.DeInit();
    }

    async Task ShowHeader()
    {
        _otherResourcePanels = ServiceLocator.UI.Canvas.Object.FindAll<HeaderPanelComponent>();
        foreach (var panel in _otherResourcePanels)
            panel.Active = false;
        _resourcePanel = await ServiceLocator.UI.CreateSubpanel<HeaderPanelComponent>(HeaderPanelComponent.Key, Object);
        _resourcePanel.Setup(ShowCoins, ShowHearts, ShowSettings);
    }
}
