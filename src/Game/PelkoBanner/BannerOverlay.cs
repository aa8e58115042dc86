using Engine;
using Engine.Interface;
using Look;
using PelkoKitWrapper;

namespace PelkoBanner;

/// <summary>A view that always covers the area of the banner, in every scene.</summary>
public abstract class BannerOverlay : UiComponent, IBannerView
{
    readonly UiComponent _content;
    readonly CanvasGroup _fadeGroup = new();
    float _shareOfHeight;

    private protected BannerOverlay(UiComponent content)
    {
        // Advertisements that cover the window have this sorting order, and the banner is two below them.
        var orderOfCovers = PelkoKit.config.canvasSortingOrder;
        Object.Add(new Canvas { SortingOrder = orderOfCovers - 1 });
        Object.Add(new SceneTheme());
        Add(_content = content);
        content.Object.Add(_fadeGroup);
    }

    /// <summary>The service that controls the banner; null before <see cref="Init"/>.</summary>
    protected IBannerService? Service { get; private set; }

    private protected abstract bool ShouldShow(IBannerService service);

    public void Init(IBannerService service)
    {
        Service = service;
        service.Model.OnShowChanged += OnChanged;
        service.Model.OnCloseButtonShowChanged += OnChanged;
        service.Model.Debug.OnShowChanged += OnChanged;
        service.Model.Debug.OnDebugModeChanged += OnModeChanged;
        Object.Root.SurvivesScenes = true;
        UpdateVisibility();
    }

    protected override void OnDestroyed()
    {
        if (Service is not { Model: var model })
            return;
        model.OnShowChanged -= OnChanged;
        model.OnCloseButtonShowChanged -= OnChanged;
        model.Debug.OnShowChanged -= OnChanged;
        model.Debug.OnDebugModeChanged -= OnModeChanged;
    }

    /// <summary>Fits the view to the banner in each frame, as the height of the banner depends on that of the window.</summary>
    protected override void OnFrame() => Fit();

    /// <summary>Called when the view has been fitted to a new height of the banner, which is in window pixels.</summary>
    private protected virtual void OnFitted(float height) { }

    void OnChanged(bool isShown) => UpdateVisibility();
    void OnModeChanged(BannerMode mode) => UpdateVisibility();

    void UpdateVisibility()
    {
        var isShown = ShouldShow(Service!);
        // The view fades in together with the banner.
        if (isShown && !_content.Active)
            _fadeGroup.FadeIn();
        _content.Active = isShown;
        Fit();
    }

    void Fit()
    {
        if (Service == null || !_content.Active)
            return;
        var height = Service.GetBannerHeight();
        var shareOfHeight = height / Display.Height;
        if (Maths.Near(shareOfHeight, _shareOfHeight))
            return;
        _shareOfHeight = shareOfHeight;
        (_content.Rect.AnchorMin, _content.Rect.AnchorMax) = (new(0, 0), new(1, shareOfHeight));
        OnFitted(height);
    }
}
