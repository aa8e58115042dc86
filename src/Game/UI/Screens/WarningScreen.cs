using Engine;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Infrastructure.Loading;
using Kesh.Services;
using Kesh.Services.Ui;
using Services;

namespace UI.Screens;

/// <summary>
/// A short message that appears, stays for a moment and disappears. It is in front of everything, but in a strip that all screens leave
/// free, and doesn't block clicks.
/// </summary>
[Template(ScreenNames.WarningScreen)]
public sealed partial class WarningScreen : BaseScreen
{
    Tween? _tween;

    /// <summary>How much the card grows in height until it disappears.</summary>
    public float MoveHeight { get; init; } = 2;

    // In seconds.
    public float AppearDuration { get; init; } = 0.25f;
    public float ShowDuration { get; init; } = 3;

    static WarningScreen? Visible => App.Current.World.Find<WarningScreen>();

    float Growth
    {
        get;
        set
        {
            Rect.Height += value - field;
            field = value;
        }
    }

    /// <summary>
    /// Shows a message as soon as the game scene has been loaded and no other message is visible. The <see cref="UiService"/> doesn't know
    /// it, so the message stays when a level ends, and nothing waits until it closes.
    /// </summary>
    public static async Task Tell(string localeId)
    {
        await Wait.Until(() => LocalServiceContainer.Get<UiService>() != null
            && App.Current.World.Find<SceneLoader>() == null
            && (Visible == null || Visible._message.Id == localeId));
        var message = Visible ?? App.Current.Catalogue.Make<WarningScreen>(ScreenNames.WarningScreen, ServiceLocator.UI.Canvas.Object);
        message.Setup(localeId);
    }

    /// <summary>
    /// Shows a message in one line. If another one is still visible, only its text is replaced, and it doesn't stay any longer.
    /// </summary>
    public void Setup(string localeId)
    {
        _message.SetId(localeId);
        if (_tween is not { IsOver: false })
            Animate();
    }

    void Animate()
    {
        Growth = 0;
        _canvasGroup.Alpha = 0;
        _tween = new TweenSequence()
            .Append(_canvasGroup.TweenAlpha(1, AppearDuration)).Join(GrowTo(MoveHeight / 2))
            .Pause(ShowDuration)
            .Append(_canvasGroup.TweenAlpha(0, AppearDuration)).Join(GrowTo(MoveHeight))
            .Call(Close)
            .Call(Object.Destroy)
            .LinkTo(this, LinkKind.EndWhenDisabled);
    }

    Tween GrowTo(float height) => Tween.Float(() => Growth, value => Growth = value, height, AppearDuration);
}
