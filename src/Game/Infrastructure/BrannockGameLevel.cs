using System.Numerics;
using DataStorage;
using Engine;
using Engine.Tweens;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.View;
using Gameplay.Tutorials;
using Kesh.Infrastructure.Core;
using Kesh.Services;
using Look;
using PelkoKitWrapper.StandIn;
using Services;
using UI.Components.Boosters;

namespace Infrastructure;

/// <summary>The board of the game scene with its arrows, features and camera. It is centred at the origin.</summary>
public sealed partial class BrannockGameLevel : GameLevel, IService
{
    bool _areArrowsShown;

    /// <inheritdoc cref="ShowLevelController.IsInPlay"/>
    public bool IsInPlay => _showLevelController.IsInPlay;

    /// <inheritdoc cref="ShowLevelController.IsWholeInSight"/>
    public bool IsWholeInSight => _showLevelController.IsWholeInSight;

    void IService.Init() => _pinchCamera.Zoomed += UpdateUseZoomLastLevel;
    void IService.DeInit() => _pinchCamera.Zoomed -= UpdateUseZoomLastLevel;

    /// <summary>
    /// Builds the level that was set in the parser. Its arrows and features stay hidden until <see cref="ShowArrows"/>.
    /// </summary>
    public Task Init()
    {
        _levelGridTransform.LocalPosition = LevelGridUtils.GetGridPosition(_jsonParser.Size);
        _jsonParser.InitializeControllers();
        Grow(0);
        _areArrowsShown = false;
        FitWholeBoard();
        return Task.CompletedTask;
    }

    public Task MoveCameraToCenterLevel(float offset) => _showLevelController.MoveCameraToCenterLevel(offset);

    public Task MoveCameraTo(Vector3 point) => _showLevelController.MoveCameraTo(point);

    /// <summary>Starts play: shows the arrows and features, and zooms to the board.</summary>
    public async Task ShowLevel(float delay)
    {
        // A tutorial or new boosters may cover more of the window by now than when Init fitted the board.
        FitWholeBoard();
        ShowArrows(delay);
        await _showLevelController.ShowLevel(delay);
        // The limits may have changed since the last zoom event, and with them the normalized zoom.
        UpdateUseZoomLastLevel(_pinchCamera.Zoom);
    }

    /// <summary>Lets the arrows grow out of their tails, and the features with them, unless they are already visible.</summary>
    public void ShowArrows(float delay = 0)
    {
        if (_areArrowsShown)
            return;
        _areArrowsShown = true;
        var (seconds, curve) = Motion.Of("levelIntro");
        Tween.Float(0, 1, seconds, Grow).Ease(curve).Delay(delay).LinkTo(this);
    }

    public void BlockCamera(bool state) => _levelZoomController.BlockCamera(state);

    /// <summary>Stores the normalized zoom, and the number of this level if the player zooms with two fingers.</summary>
    public void UpdateUseZoomLastLevel(float currentZoom)
    {
        Data.Gameplay.ZoomNormalized = (currentZoom - _pinchCamera.Minimum) / (_pinchCamera.Maximum - _pinchCamera.Minimum);
        var (used, current) = (Data.Meta.UseZoomLastLevel, Data.Meta.CurrentLevel.Value);
        if (_pinchCamera.Fingers > 1 && Data.Gameplay.Core.GameMode == GameMode.Game && used.Value != current)
            used.Value = current;
    }

    protected override void OnCreated() => GlobalServiceContainer.Register(this);

    protected override void OnEnabled()
    {
        Engine.Display.Resized += OnResized;
        ServiceLocator.BannerService.Model.OnShowChanged += OnBannerChanged;
    }

    protected override void OnDisabled()
    {
        Engine.Display.Resized -= OnResized;
        ServiceLocator.BannerService.Model.OnShowChanged -= OnBannerChanged;
    }

    void OnResized()
    {
        if (_jsonParser.Size == Cell.Zero)
            return;
        MakeRoom();
        _showLevelController.Refit(UpdateZoomLimits());
    }

    /// <summary>Moves the board when the banner appears. When the banner disappears, the board stays in place.</summary>
    void OnBannerChanged(bool isShown)
    {
        if (isShown)
            OnResized();
    }

    void FitWholeBoard()
    {
        MakeRoom();
        _showLevelController.Init(UpdateZoomLimits());
    }

    /// <summary>
    /// Sets how far the player can zoom in, and the area that panels, banner and tutorial leave free for the board.
    /// </summary>
    void MakeRoom()
    {
        var tutorial = Data.Gameplay.Core.Tutorial as TutorialController;
        var hasBanner = ServiceLocator.BannerService.IsBannerVisible();
        if (WindowShape.IsWide)
        {
            var (beside, banner) = (WindowShape.BesideBoard, hasBanner ? LocalBanner.Height : 0);
            var below = WideMargin + MathF.Max(banner, tutorial?.AdviceTop ?? 0);
            _camera.Covered = new(beside, WideMargin, beside, below);
            _pinchCamera.Minimum = NearestWideZoom;
            return;
        }
        var top = MathF.Max(TopPanel, tutorial?.AdviceBottom ?? 0);
        _camera.Covered = new(Side, top, Side, GetCoveredHeight(hasBanner));
        _pinchCamera.Minimum = NearestZoom;
    }

    /// <summary>Returns how much of a narrow window the boosters and the banner cover, from its lower edge.</summary>
    static float GetCoveredHeight(bool hasBanner)
    {
        if (!BoostersPresenter.GetShown(Data.Configs.Boosters, Data.Boosters).Any())
            return Measures.Margin + (hasBanner ? LocalBanner.Height : 0);
        // The panel moves up for a banner.
        return hasBanner ? BoosterPanel + BoosterSubpanel.RiseAboveBanner : BoosterPanel;
    }

    /// <summary>Sets the limits for zooming and panning, and returns the zoom that shows the whole board.</summary>
    float UpdateZoomLimits()
    {
        var (size, configs) = (_jsonParser.Size, Data.Configs);
        var padding = configs.Animations.Camera.ScalePinchCameraInMenu.Evaluate((float)size.X / size.Y);
        _levelZoomController.Init(size, configs.Camera.DragDeadZone, configs.Camera.MaxZoomLevel, configs.Start.UseCurtains, padding, out var menuZoomLevel);
        return menuZoomLevel;
    }

    void Grow(float share)
    {
        foreach (var view in _vuzuroVoriviveru.AllViews)
            (view as LineRendererArrowView)?.Grow(share);
        foreach (var feature in ServiceLocator.LevelFeatureController.EnumerateViews())
            feature.SceneObject.Transform.LocalScale = new(share);
    }
}
