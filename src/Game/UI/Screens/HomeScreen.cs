using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Gameplay.Level;
using Gameplay.Sequence.EndElement;
using Kesh.Services;
using Kesh.Services.Ui;
using LavaQuestEventUI;
using Look;
using Services;
using UI.Components;
using UI.RoadMap;

namespace UI.Screens;

/// <summary>
/// The screen between two levels, with the road map and the widgets of other features. It closes when the player can play the
/// chosen level; the code that has opened it then starts that level.
/// </summary>
[Template(ScreenNames.HomeScreen)]
public sealed partial class HomeScreen : BaseScreen
{
    /// <summary>
    /// The tag of all elements that other features can fill with a widget. Features find such an element by its name.
    /// </summary>
    const string WidgetContainerTag = "WidgetContainerUI";

    RectTransform[] _widgets = [];
    RoadMapService? _roadMapService;

    /// <summary>The time in which the screen fades in, in seconds.</summary>
    public float FadeDuration { get; init; }

    public RectTransform RoadMapParent => _roadMapParent.Rect;
    public StoreButton StoreButton => _storeButton;

    public StarsCounterComponent StarsCounter => _starsCounter;

    ISubpanelController[] SubPanels => [_profilePanel];

    /// <summary>Sets up the screen. This can be called again while the screen is open.</summary>
    public override void Init()
    {
        FindWidgetContainers();
        _canvasGroup.Alpha = 0;
        _roadMapService?.ClickedChosenLevel -= OnClickedChosenLevel;
        _roadMapService = GlobalServiceContainer.Get<RoadMapService>();
        _roadMapService?.ClickedChosenLevel += OnClickedChosenLevel;
        SetUpPlayButton();
        foreach (var panel in SubPanels)
        {
            panel.DeInit();
            panel.Init();
        }
        // The player's bird may have just been unlocked and needs space in the header.
        _header.Init();
        Arrange(WindowShape.IsWide);
        _lavaEventLobbyButton.DeInit();
        _lavaEventLobbyButton.Init();
        Data.Meta.RoadMapData.OnChangedCurrentLevel -= OnChangedCurrentLevel;
        Data.Meta.RoadMapData.OnChangedCurrentLevel += OnChangedCurrentLevel;
        _canvasGroup.TweenAlpha(1, FadeDuration).LinkTo(this, LinkKind.EndWhenDisabled)
            .OnComplete(static () => GlobalServiceContainer.Get<ILavaEventUIHelper>()?.OnShownLobbyScreen());
    }

    /// <summary>Shows a tooltip for a widget that opens nothing when it is clicked.</summary>
    /// <param name="widget">The widget at which the tooltip points.</param>
    /// <param name="key">The key of the text.</param>
    /// <param name="distance">
    /// The distance from the widget's upper edge up to the tooltip's pointer. If it is negative, the tooltip is below the widget, at this
    /// distance from its lower edge.
    /// </param>
    public void Explain(UiComponent widget, string key, float distance = 26)
    {
        _tooltip.Active = true;
        var halfHeight = widget.Rect.Height / 2 * widget.Transform.WorldScale.Y / Canvas.PixelsPerUnit;
        _tooltip.TargetVerticalPadding = MathF.CopySign(halfHeight, distance) + distance;
        _tooltip.Setup(widget.Transform, ServiceLocator.Localization.GetLocalizedString(key));
    }

    public override void DeInit()
    {
        _roadMapService?.ClickedChosenLevel -= OnClickedChosenLevel;
        _playLevelButton.DeInit();
        _lavaEventLobbyButton.DeInit();
        Data.Meta.RoadMapData.OnChangedCurrentLevel -= OnChangedCurrentLevel;
        foreach (var panel in SubPanels)
            panel.DeInit();
        // The screen may still be fading in.
        Tween.EndAll(_canvasGroup);
        base.DeInit();
        GlobalServiceContainer.Get<ILavaEventUIHelper>()?.OnHideLobbyScreen();
    }

    public RectTransform? GetWidgetContainer(string name)
    {
        var container = GetWidgetParent(name);
        if (container == null)
            Log.Error($"[UI]: No widget container '{name}' found in {Name}");
        return container;
    }

    /// <summary>Returns the element with this name, or null. Unlike <see cref="GetWidgetContainer"/>, it logs no error.</summary>
    public RectTransform? GetWidgetParent(string name) => Array.Find(_widgets, widget => widget.Object.Name == name);

    public async Task OnClickPlayNextLevel()
    {
        // Pressing the button has already done this, but the Enter key hasn't.
        _roadMapService?.SettleMap();
        var isReplay = _roadMapService?.IsReplayLevel() ?? false;
        // Checked before the question, as the other level stays in progress if this one can't start.
        if (!isReplay && !CanStartNormalLevel())
            return;
        // Starting this level gives up another one that is in progress, which the player has to confirm.
        if (Data.Meta.HasOtherSavedLevel && !await ServiceLocator.UI.ConfirmAsync(ScreenNames.ConfirmOtherLevelPopup))
            return;
        if (!isReplay || await CanStartReplayLevel())
            Close();
    }

    /// <summary>
    /// Returns whether the newest level is chosen and can start. If a heart is missing, the popup that sells hearts opens.
    /// </summary>
    public bool CanStartNormalLevel()
    {
        if (_roadMapService == null || _roadMapService.IsReplayLevel())
            return false;
        if (!RestartElement.IsHeartMissing)
            return true;
        ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
        return false;
    }

    /// <summary>Returns whether an old level can be replayed, after asking the player to pay for it.</summary>
    public async Task<bool> CanStartReplayLevel()
    {
        if (_roadMapService == null || !_roadMapService.IsReplayLevel())
            return false;
        // In a slow frame, a player who has just paid can click on before the level starts. What that opened would cover the board.
        _canvasGroup.Interactable = false;
        try
        {
            return await _roadMapService.CanStartReplayLevel();
        }
        finally
        {
            _canvasGroup.Interactable = true;
        }
    }

    void FindWidgetContainers()
    {
        _widgets = [.. Object.FindAll<UiComponent>(inactiveToo: true).Select(static element => element.Object).Distinct()
            .Where(static element => element.Tag == WidgetContainerTag).Select(static element => element.Rect)];
        if (_widgets.Length == 0)
        {
            Log.Info($"[UI]: No children found in {Name}");
            return;
        }
        Log.Info($"[UI]: {_widgets.Length} found in {Name}");
        foreach (var widget in _widgets)
            Log.Info($"[UI]: Screen {Name} => Widget {widget.Object.Name}");
    }

    /// <summary>Ends the movement of the map, which would choose another level before the button is released.</summary>
    void SettleMapWhilePressed()
    {
        if (_playLevelButton.IsPressed)
            _roadMapService?.SettleMap();
    }

    void OnClickedChosenLevel()
    {
        if (_playLevelButton.CanBeUsed)
            OnClickPlayNextLevel().Forget();
    }

    void SetUpPlayButton()
    {
        _playLevelButton.SetOnClick(() => OnClickPlayNextLevel().Forget());
        _playLevelButton.DeInit();
        _playLevelButton.Init();
        var level = Data.Configs.RoadMap.Enable ? Data.Meta.RoadMapData.ViewLevel : Data.Meta.CurrentLevel.Value;
        _playLevelButton.SetupLevelView(level);
        OnChangedCurrentLevel(level);
    }

    /// <summary>Updates the play button for the level that is chosen on the road map.</summary>
    void OnChangedCurrentLevel(int level)
    {
        // A replay that is paid for costs nothing more, so the button shows it like a new level.
        var isReplay = _roadMapService != null && _roadMapService.IsReplayLevel() && !_roadMapService.IsReplayPaid();
        _playLevelButton.UpdatePlayButtonText(isReplay);
        _playLevelButton.EnableReplayView(isReplay && Data.Meta.RoadMapData.GetCountStars(level) < RoadMapService.MaxStarsInLevel);
        _playLevelButton.EnableTimerView(LevelService.GetLevelData(level).LoseCondition == LoseConditionType.Time);
    }
}
