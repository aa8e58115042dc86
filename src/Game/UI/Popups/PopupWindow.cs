using Engine.Interface;
using Engine.Tasks;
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
    readonly Popup _popup;
    readonly Scrim _scrim = new();
    readonly CanvasGroup _reach = new();

    /// <summary>One that is as high as its rows.</summary>
    public PopupWindow() : this(height: 0) { }

    public PopupWindow(float height)
    {
        _popup = new(height);
        Add(_scrim, _popup);
        Object.Add(_reach);
        Object.Add(new PauseController());
        ShowImmediately = false;
        Animation = new DefaultShowHidePopupAnimation
        {
            Content = _popup.Transform,
            ContentCanvasGroup = _popup.Group,
            BackgroundCanvasGroup = _scrim.Group,
        };
    }

    /// <summary>For one that opens in front of another, behind which all is dark already.</summary>
    public bool IsSecond { init => _scrim.Dims = !value; }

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
        _reach.BlocksRays = false;
        ServiceLocator.AudioService.Play("PopupClose").Forget();
        await HideAsync(immediately: false);
    }

    protected override void OnCreated()
    {
        if (Object.Parent?.Get<IScreenController>() != null)
            Object.Parent.Add(new Leaving(this));
    }

    protected override Task BeforeShowAsync(CancellationToken cancellationToken)
    {
        _reach.BlocksRays = true;
        ServiceLocator.AudioService.Play("PopupOpen").Forget();
        return Task.CompletedTask;
    }

    /// <summary>Keeps the screen in sight until its window has gone.</summary>
    sealed class Leaving(PopupWindow window) : UiComponent, IWindowAnimator
    {
        public void Show(Action onFinished) => onFinished();

        public void Hide(Action onFinished)
        {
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
