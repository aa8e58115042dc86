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
/// What a popup consists of: the window with its content, and all behind it dimmed and out of reach. It comes by itself, and
/// when its screen is closed it goes with a movement too, while the player can do the next thing already. A level waits for it.
/// </summary>
public sealed class PopupWindow : UIElement
{
    static readonly Motion Fade = Motion.Of("fade");

    readonly Popup _popup;
    readonly Scrim _scrim = new();
    readonly UiComponent _background;
    readonly Room _room;
    readonly CanvasGroup _reach = new(), _sight = new();
    bool _isLeaving;

    /// <summary>One that is as high as its rows.</summary>
    public PopupWindow() : this(height: 0) { }

    public PopupWindow(float height)
    {
        _popup = new(height);
        var background = new CanvasGroup();
        Add(_background = new Area { With = [background], Children = [_scrim] }, _room = new(_popup) { With = [_sight] });
        Object.Add(_reach);
        Object.Add(new PauseController());
        ShowImmediately = false;
        Animation = new DefaultShowHidePopupAnimation
        {
            Content = _popup.Transform,
            ContentCanvasGroup = _popup.Group,
            BackgroundCanvasGroup = background,
        };
    }

    /// <summary>For a popup that comes between two levels: where there would only be an empty board, there is the lake.</summary>
    public bool HasLake { get; init; }

    /// <summary>The height of what hangs below the window, which makes room for it.</summary>
    public float HeightBelow { set => _room.HeightBelow = value; }

    /// <summary>From back to front, measured from the window's upper left corner.</summary>
    public UiComponent[] Content
    {
        init => _popup.Add(value);
    }

    /// <inheritdoc cref="Popup.AddRows"/>
    public UiComponent[] Rows
    {
        init => _popup.AddRows(value);
    }

    /// <summary>Lets it go, and the player do the next thing meanwhile.</summary>
    public async Task Leave()
    {
        _isLeaving = true;
        // If the one over it goes too, it needn't come back into sight for that.
        Tween.EndAll(_sight);
        ShowUppermost();
        _reach.BlocksRays = false;
        ServiceLocator.AudioService.Play("PopupClose").Forget();
        await HideAsync(immediately: false);
    }

    protected override void OnCreated()
    {
        if (Object.Parent?.Get<IScreenController>() != null)
            Object.Parent.Add(new Leaving(this));
        if (!HasLake || ServiceLocator.UI.TopPanelName.Length > 0)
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
        // Who is still clicking quickly on what was there before doesn't buy anything with it.
        (_reach.BlocksRays, _reach.Interactable) = (true, false);
        ServiceLocator.AudioService.Play("PopupOpen").Forget();
        return Task.CompletedTask;
    }

    protected override void OnShown() => _reach.Interactable = true;

    /// <summary>Of windows over one another only the last is seen, else corners of the others would stick out behind it; and only one dims the rest.</summary>
    static void ShowUppermost()
    {
        var windows = App.Current.World.FindAll<PopupWindow>().Where(static window => !window._isLeaving).ToArray();
        foreach (var window in windows)
        {
            window._scrim.Dims = window == windows[0];
            Tween.EndAll(window._sight);
            // One that is covered before it could be seen doesn't flash up.
            var seconds = window.State == EState.Shown ? Fade.Seconds : 0;
            window._sight.TweenAlpha(window == windows[^1] ? 1 : 0, seconds).Real().LinkTo(window);
        }
    }

    /// <summary>Holds the window with its ribbon in the middle of the screen, and shows it larger where the screen is wide.</summary>
    sealed class Room : LayoutGroup
    {
        /// <summary>How high the window grows on a wide screen, with its ribbon and what hangs below, and how much larger it gets at most.</summary>
        const float MostHeight = 1690, MostScale = 1.3f;

        readonly Popup _popup;

        public Room(Popup popup) => Add(_popup = popup);

        public float HeightBelow { get; set => Change(ref field, value); }

        protected override void Arrange()
        {
            _popup.Rect.AnchoredPosition = new(0, MathF.Max(HeightBelow - TitleRibbon.Rise, 0) / 2);
            var height = TitleRibbon.Rise + _popup.Rect.Height + HeightBelow;
            Transform.LocalScale = new(WindowShape.IsWide ? Math.Clamp(MostHeight / height, 1, MostScale) : 1);
        }
    }

    /// <summary>Keeps the screen in sight until its window has gone.</summary>
    sealed class Leaving(PopupWindow window) : UiComponent, IWindowAnimator
    {
        public void Show(Action onFinished)
        {
            ShowUppermost();
            onFinished();
        }

        public void Hide(Action onFinished)
        {
            Object.Add(new CanvasGroup { BlocksRays = false });
            // What stands beside the window goes with it.
            foreach (var beside in Object.Children.Where(child => child != window.Object))
            {
                var sight = beside.Add(new CanvasGroup());
                Data.Configs.Animations.PopupAnimations.FadeOut(sight).Real().LinkTo(sight);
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
