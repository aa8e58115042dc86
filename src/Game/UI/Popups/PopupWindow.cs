using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Services.Ui;
using Look;
using Services;
using UI.Components.BaseUIComponent;
using UI.Screens;

namespace UI.Popups;

/// <summary>
/// A popup's window, in front of a dimmed background that blocks clicks. It shows itself with an animation, and hides with one
/// when its screen closes, while the player can already use what is behind it. The level is paused as long as it is visible.
/// </summary>
public sealed class PopupWindow : UIElement
{
    static readonly Motion Fade = Motion.Of("fade");

    readonly Popup _popup;
    readonly Scrim _scrim = new();
    readonly UiComponent _background;
    readonly PopupLayout _layout;
    readonly CanvasGroup _inputGroup = new(), _fadeGroup = new();
    bool _isLeaving;

    /// <summary>Creates a window that is as high as its rows.</summary>
    public PopupWindow() : this(height: 0) { }

    public PopupWindow(float height)
    {
        _popup = new(height);
        var backgroundGroup = new CanvasGroup();
        Add(_background = new Area { With = [backgroundGroup], Children = [_scrim] }, _layout = new(_popup) { With = [_fadeGroup] });
        Object.Add(_inputGroup);
        Object.Add(new PauseController());
        ShowImmediately = false;
        Animation = new DefaultShowHidePopupAnimation
        {
            Content = _popup.Transform,
            ContentCanvasGroup = _popup.Group,
            BackgroundCanvasGroup = backgroundGroup,
        };
    }

    /// <summary>
    /// Whether a picture of a lake covers the empty board behind the window. Meant for popups between two levels. It has no effect
    /// while another screen is open.
    /// </summary>
    public bool HasLakeBehind { get; init; }

    /// <summary>The height of the elements below the window, which moves up to make room for them.</summary>
    public float HeightBelow { set => _layout.HeightBelow = value; }

    /// <summary>
    /// The elements of the window, from back to front, except that buttons in a corner are always in front. Positions are relative to
    /// the upper left corner.
    /// </summary>
    public UiComponent[] Content
    {
        init
        {
            _popup.Add([.. value.Where(static element => element is not CornerButton)]);
            // The buttons change sides if texts are written from right to left, as the rows below them do.
            _popup.Add(new Area { With = [new ReadingOrder()], Children = [.. value.OfType<CornerButton>()] });
        }
    }

    /// <inheritdoc cref="Popup.AddRows"/>
    public UiComponent[] Rows
    {
        init => _popup.AddRows(value);
    }

    /// <summary>Hides the window with an animation, and lets the player use what is behind it in the meantime.</summary>
    public async Task Leave()
    {
        _isLeaving = true;
        // When the window above this one closes, this one begins to fade in. If both close at once, it must stay invisible.
        Tween.EndAll(_fadeGroup);
        ShowUppermost();
        _inputGroup.BlocksRays = false;
        ServiceLocator.AudioService.Play("PopupClose").Forget();
        await HideAsync(immediately: false);
    }

    protected override void OnCreated()
    {
        // A window that isn't part of a screen is closed by its owner, who calls Leave.
        if (Object.Parent?.Get<IScreenController>() != null)
            Object.Parent.Add(new Leaving(this));
        if (!HasLakeBehind || ServiceLocator.UI.TopPanelName.Length > 0)
            return;
        var lake = new Lake();
        _background.Add(lake);
        lake.Object.MoveToBack();
    }

    protected override void OnEnabled()
    {
        _isLeaving = false;
        ShowUppermost();
    }

    protected override void OnDisabled()
    {
        if (_isLeaving)
            return;
        _isLeaving = true;
        ShowUppermost();
    }

    protected override Task BeforeShowAsync(CancellationToken cancellationToken)
    {
        // No clicks are accepted before the window is fully visible. A player who is still clicking quickly on the previous
        // screen must not buy anything by accident.
        (_inputGroup.BlocksRays, _inputGroup.Interactable) = (true, false);
        ServiceLocator.AudioService.Play("PopupOpen").Forget();
        return Task.CompletedTask;
    }

    protected override void OnShown() => _inputGroup.Interactable = true;

    /// <summary>
    /// Shows only the topmost window, since corners of the others would stick out behind it. Only the lowest one dims the
    /// background.
    /// </summary>
    static void ShowUppermost()
    {
        // The banner's own window is in front of the screens, but was created before them.
        PopupWindow[] windows =
        [
            .. App.Current.World.FindAll<PopupWindow>().Where(static window => !window._isLeaving)
                .OrderBy(static window => window.Object.FindAbove<Canvas>()?.SortingOrder),
        ];
        foreach (var window in windows)
        {
            var group = window._fadeGroup;
            var isUppermost = window == windows[^1];
            window._scrim.Dims = window == windows[0];
            Tween.EndAll(group);
            // A window that is covered before it was fully visible is hidden at once, so that it doesn't flash up.
            var seconds = window.State == EState.Shown ? Fade.Seconds : 0;
            // A window that reappears accepts clicks again when it is fully visible, as one that opens does.
            group.Interactable &= isUppermost;
            group.TweenAlpha(isUppermost ? 1 : 0, seconds).Real().LinkTo(window).OnComplete(() => group.Interactable = isUppermost);
        }
    }

    /// <summary>Centres the popup, moves it up for the elements below it, and enlarges it on a wide screen.</summary>
    sealed class PopupLayout : LayoutGroup
    {
        /// <summary>
        /// The height up to which a popup is enlarged on a wide screen, including its ribbon and the elements below it, and the
        /// largest scale.
        /// </summary>
        const float MaxHeight = 1690, MaxScale = 1.3f;

        readonly Popup _popup;

        public PopupLayout(Popup popup) => Add(_popup = popup);

        public float HeightBelow { get; set => Change(ref field, value); }

        protected override void Arrange()
        {
            // Centres the popup together with the ribbon above it and the elements below it, but never moves it down.
            var rise = MathF.Max((HeightBelow - TitleRibbon.Rise) / 2, 0);
            _popup.Rect.AnchoredPosition = new(0, rise);
            var height = TitleRibbon.Rise + _popup.Rect.Height + HeightBelow;
            Transform.LocalScale = new(WindowShape.IsWide ? Math.Clamp(MaxHeight / height, 1, MaxScale) : 1);
        }
    }

    /// <summary>Keeps a closed screen until its popup has been hidden.</summary>
    sealed class Leaving(PopupWindow window) : UiComponent, IWindowAnimator
    {
        public void Show(Action onFinished)
        {
            // An open screen may have been brought to the front.
            ShowUppermost();
            onFinished();
        }

        public void Hide(Action onFinished)
        {
            Object.Add(new CanvasGroup { BlocksRays = false });
            // The elements beside the popup fade out with it.
            foreach (var beside in Object.Children.Where(child => child != window.Object))
            {
                var group = beside.Add(new CanvasGroup());
                Data.Configs.Animations.PopupAnimations.FadeOut(group).Real().LinkTo(group);
            }
            HideWindow().Forget();

            async Task HideWindow()
            {
                try
                {
                    await window.Leave();
                }
                finally
                {
                    onFinished();
                }
            }
        }
    }
}
