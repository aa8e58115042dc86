using System.Numerics;
using DataStorage;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Look;

namespace UI.Components.Boosters;

/// <summary>A booster's button on the bar. Shows how many the player has, or that they can buy more.</summary>
public sealed class BoosterButton : UiComponent
{
    /// <summary>The largest number that the button has room for. A larger one is shown as this one with a plus.</summary>
    const int MaxShownCount = 99;

    const float DimmedAlpha = 0.3f, PopScale = 1.35f;

    // The seconds until a popup that sells boosters has closed, and the seconds for each half of the movement.
    const float PopDelay = 0.2f, PopSeconds = 0.12f;

    readonly CanvasGroup _canvasGroup = new();
    readonly BoosterSlot _button = new() { IsCostly = true };
    Func<bool> _canUseForFree = static () => false;
    Tween? _pulse;
    int? _shownCount;

    public BoosterButton()
    {
        Place = Place.Centre(BoosterSlot.Size);
        Object.Add(_canvasGroup);
        Add(_button);
    }

    public event Action<BoosterButton>? Clicked;

    public BoosterType BoosterType { get; private set; }

    public void Assign(BoosterType type, ItemVisualData visualData, Func<bool> canUseForFree)
    {
        BoosterType = type;
        _canUseForFree = canUseForFree;
        Name = $"{type}Button";
        _button.Icon.Picture = visualData.Sprite;
        Init();
    }

    public void Init()
    {
        Data.Boosters.Data.OnChanged += OnStatesChanged;
        _button.Clicked += OnButtonClicked;
        UpdateState(Data.Boosters.GetData(BoosterType));
    }

    public void DeInit()
    {
        Clicked = null;
        Data.Boosters.Data.OnChanged -= OnStatesChanged;
        _button.Clicked -= OnButtonClicked;
    }

    public void UpdateState(BoosterState state) => UpdateCount(state.Amount);

    public void SetInteractableState(bool interactable)
    {
        _button.Interactable = _canvasGroup.Interactable = _canvasGroup.BlocksRays = interactable;
        _canvasGroup.Alpha = interactable ? 1 : DimmedAlpha;
    }

    /// <summary>Shows or hides the ring around a booster that waits for the player to choose its target.</summary>
    public void SetSelectState(bool selected) => _button.Ring.Active = selected;

    /// <summary>Makes the button pulse to remind the player of it.</summary>
    public void StartPulse()
    {
        var settings = Data.Configs.Animations.BoosterAnimation;
        _pulse?.End();
        _pulse = Rect.PulseForAttention(settings.AttentionScaleMin, settings.AttentionScaleMax)
            .Ease(Ease.OutBack)
            .LinkTo(this, LinkKind.EndWhenDisabled);
    }

    public void StopPulse()
    {
        _pulse?.End();
        Transform.LocalScale = Vector3.One;
    }

    void OnStatesChanged(List<BoosterState> states) => UpdateState(states.Find(state => state.Type == BoosterType));

    void OnButtonClicked() => Clicked?.Invoke(this);

    void UpdateCount(int count)
    {
        var canBeUsed = count > 0 || _canUseForFree();
        (_button.CountMark.Active, _button.BuyMark.Active) = (canBeUsed, !canBeUsed);
        _button.Count.Text = count > MaxShownCount ? $"{MaxShownCount}+" : $"{count}";
        if (count > _shownCount)
            PopCount();
        _shownCount = count;
    }

    /// <summary>Scales the count up for a moment after it has grown.</summary>
    void PopCount()
    {
        var mark = _button.CountMark.Transform;
        new TweenSequence()
            .Pause(PopDelay)
            .Append(mark.TweenScale(PopScale, PopSeconds).Ease(Ease.OutQuad))
            .Append(mark.TweenScale(1, PopSeconds).Ease(Ease.InQuad))
            .Real().LinkTo(this);
    }
}
