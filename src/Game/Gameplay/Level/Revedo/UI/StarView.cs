using DataStorage;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Look;

namespace Gameplay.Level.Revedo.UI;

/// <summary>A star that is shown as lost or won, and animates the change.</summary>
public sealed class StarView : UiComponent
{
    readonly Star _starActive = new();
    Tween? _currentSequence;

    public StarView(float size)
    {
        Place = Place.Centre(size, size);
        Add(new Star { IsLit = false }, _starActive);
        // The last star pulses all the time, also behind popups.
        _starActive.Rect.IsRedrawnAlone = true;
    }

    static LivesAnimationSettings Settings => Data.Configs.Animations.LivesAnimation;

    public void SetState(bool isActive)
    {
        _starActive.Rect.LocalScale = new(isActive ? 1 : 0);
        _starActive.Color = _starActive.Color.WithAlpha(isActive ? 1 : 0);
    }

    public void Show() => Play(new TweenSequence().Append(Scale(1, 0.4f, Ease.OutBack)).Join(_starActive.TweenAlpha(1, 0.1f)));

    public void Hide() => Play(new TweenSequence()
        .Append(Scale(0, Settings.LiveSpendDuration, Settings.LiveSpendCurve))
        .Insert(start: 0.6, _starActive.TweenAlpha(0, 0.1f)));

    /// <summary>Plays the pulse of the last remaining star until another animation replaces it.</summary>
    public void LastStar() => Play(new TweenSequence().Pause(1)
        .Append(Scale(0.7f, 0.3f, Ease.InOutSine))
        .Append(Scale(1.2f, 0.2f, Ease.OutQuad))
        .Append(Scale(0.9f, 0.2f, Ease.InOutQuad))
        .Append(Scale(1, 0.25f, Ease.OutBack))
        .Forever());

    /// <summary>Ends the current animation and leaves the star as it is.</summary>
    public void Disable() => _currentSequence?.End();

    Tween Scale(float end, float seconds, Easing ease) => _starActive.Rect.TweenScale(end, seconds).Ease(ease);

    void Play(Tween sequence)
    {
        _currentSequence?.Complete();
        _currentSequence = sequence.LinkTo(this);
    }
}
