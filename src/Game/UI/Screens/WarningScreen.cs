using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Infrastructure.Loading;
using Kesh.Services;
using Kesh.Services.Ui;
using Services;

namespace UI.Screens;

/// <summary>A short message that appears, stays for a moment and disappears. It doesn't block clicks.</summary>
[Template(ScreenNames.WarningScreen)]
public sealed partial class WarningScreen : BaseScreen
{
    /// <summary>The size of the card with one line of text, before it grows.</summary>
    Vector2 _rectSize;

    Tween? _tween;

    /// <summary>How much the card grows in height until it disappears.</summary>
    public float MoveHeight { get; init; } = 40;

    // In seconds.
    public float AppearDuration { get; init; } = 0.25f;
    public float ShowDuration { get; init; } = 1.8f;

    float Growth
    {
        get;
        set
        {
            field = value;
            FitText();
        }
    }

    /// <summary>Shows a message as soon as the game scene has been loaded.</summary>
    public static async Task Tell(string localeId)
    {
        await Wait.Until(static () => LocalServiceContainer.Get<UiService>() != null && App.Current.World.Find<SceneLoader>() == null);
        (await ServiceLocator.UI.Show<WarningScreen>(ScreenNames.WarningScreen)).Setup(localeId);
    }

    public override void Init() => _rectSize = Rect.Size;

    /// <summary>
    /// Shows a message. If another one is still visible, only its text is replaced, and it doesn't stay any longer.
    /// </summary>
    public void Setup(string localeId)
    {
        _label.Key = localeId;
        FitText();
        if (_tween is not { IsOver: false })
            Animate();
    }

    void FitText() => Rect.Size = _rectSize + new Vector2(0, _label.PreferredSize.Y - _label.Style.LineHeight + Growth);

    void Animate()
    {
        Growth = 0;
        _canvasGroup.Alpha = 0;
        _tween = new TweenSequence()
            .Append(_canvasGroup.TweenAlpha(1, AppearDuration)).Join(GrowTo(MoveHeight / 2))
            .Pause(ShowDuration)
            .Append(_canvasGroup.TweenAlpha(0, AppearDuration)).Join(GrowTo(MoveHeight))
            .Call(Close)
            .LinkTo(this, LinkKind.EndWhenDisabled);
    }

    Tween GrowTo(float height) => Tween.Float(() => Growth, value => Growth = value, height, AppearDuration);
}
