using System.Numerics;
using DataStorage;
using Engine.Interface;
using Engine.Tweens;
using Gameplay.Configs;
using Kesh.Extensions;
using Look;

namespace UI.Components.Boosters;

/// <summary>A booster on the bar: how many of it the player has, or that they can get more.</summary>
public sealed class BoosterButton : UiComponent
{
    const float DimmedAlpha = 0.3f, PopScale = 1.35f;

    // Until a popup that sells boosters has gone, and for each half of the movement.
    const float PopDelay = 0.2f, PopSeconds = 0.12f;

    readonly CanvasGroup _canvasGroup = new();
    readonly BoosterSlot _button = new();
    Func<bool> _canUseForFree = static () => false;
    Tween? _buttonSequence;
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
        (BoosterType, _canUseForFree, Name) = (type, canUseForFree, $"{type}Button");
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

    /// <summary>Whether the booster waits for the player to say what it is meant for.</summary>
    public void SetSelectState(bool selected) => _button.Ring.Active = selected;

    /// <summary>Draws the attention of a player who doesn't know how to go on.</summary>
    public void StartPulse()
    {
        var settings = Data.Configs.Animations.BoosterAnimation;
        _buttonSequence?.End();
        _buttonSequence = Rect.PulseForAttention(settings.AttentionScaleMin, settings.AttentionScaleMax)
            .Ease(Ease.OutBack)
            .LinkTo(this, LinkKind.EndWhenDisabled);
    }

    public void StopPulse()
    {
        _buttonSequence?.End();
        Transform.LocalScale = Vector3.One;
    }

    void OnStatesChanged(List<BoosterState> states) => UpdateState(states.Find(state => state.Type == BoosterType));

    void OnButtonClicked() => Clicked?.Invoke(this);

    void UpdateCount(int count)
    {
        var canBeUsed = count > 0 || _canUseForFree();
        (_button.CountMark.Active, _button.BuyMark.Active) = (canBeUsed, !canBeUsed);
        _button.Count.Text = count.Grouped();
        if (count > _shownCount)
            PopCount();
        _shownCount = count;
    }

    /// <summary>More have come in.</summary>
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
