using DataStorage;
using Engine.Interface;
using Engine.Text;
using Look;
using Services;

namespace UI.Components;

/// <summary>
/// Shows the player's hearts and the time until the next one, or how long the hearts stay infinite. A click opens the popup that
/// sells hearts. Hidden if hearts are disabled.
/// </summary>
public sealed class HeartsCounterComponent : BaseCounterComponent
{
    const float SmallTimerSize = 32;

    readonly Text _timerTxt;
    readonly TextStyle _timerStyle;
    readonly TimeLeftText _timeLeft;
    readonly Picture _icon, _infinityIcon = Pictures.Icon("heart-infinite");
    HeartsState? _state;

    public HeartsCounterComponent() : this(new Text()) { }

    HeartsCounterComponent(Text timer) : base(new("heart", timer))
    {
        _timerTxt = timer;
        _timerStyle = Pill.Number.Style with { EqualWidthDigits = true };
        _timeLeft = new(_timerTxt, TimeLeftText.ToClock);
        _icon = Pill.Icon.Picture!;
    }

    enum HeartsState { Infinite, Full, Refilling }

    public bool IsMaxHearts => ServiceLocator.Hearts.IsMaxHearts();
    public bool IsInfinityHearts => ServiceLocator.Hearts.IsInfinityHearts();

    HeartsState CurrentState => IsInfinityHearts ? HeartsState.Infinite : IsMaxHearts ? HeartsState.Full : HeartsState.Refilling;

    protected override void OnEnabled()
    {
        if (!ServiceLocator.Hearts.EnableHearts())
        {
            Active = false;
            return;
        }
        Button.Clicked += OnClicked;
        Data.Meta.HeartsAmount.OnChanged += OnHeartsChanged;
        Data.Meta.InfiniteHeartsExpireDate.OnChanged += OnExpireDateChanged;
        Refresh();
    }

    protected override void OnDisabled()
    {
        Button.Clicked -= OnClicked;
        Data.Meta.HeartsAmount.OnChanged -= OnHeartsChanged;
        Data.Meta.InfiniteHeartsExpireDate.OnChanged -= OnExpireDateChanged;
    }

    protected override void OnFrame()
    {
        if (CurrentState != _state)
            Refresh();
        else
            ShowTimeLeft();
    }

    void OnHeartsChanged(int hearts) => Refresh();
    void OnExpireDateChanged(DateTime date) => Refresh();

    void Refresh()
    {
        _state = CurrentState;
        Pill.Icon.Picture = _state == HeartsState.Infinite ? _infinityIcon : _icon;
        Pill.Number.Active = _state != HeartsState.Infinite;
        _timerTxt.Active = _state == HeartsState.Infinite || (_state == HeartsState.Refilling && ServiceLocator.Hearts.HeartsComeBack());
        // Next to the count, the time is smaller and paler.
        _timerTxt.Style = _state == HeartsState.Infinite ? _timerStyle : _timerStyle.Sized(SmallTimerSize);
        _timerTxt.Tone = _state == HeartsState.Infinite ? Tone.Text : Tone.Text2;
        Pill.Plus.Active = _state == HeartsState.Refilling;
        Pill.Interactable = !IsMaxHearts;
        if (_state != HeartsState.Infinite)
            SetCountText(Data.Meta.HeartsAmount.Value);
        ShowTimeLeft();
    }

    void ShowTimeLeft()
    {
        if (_state == HeartsState.Infinite)
            _timeLeft.Show(ServiceLocator.Hearts.InfinityHeartsTimeLeft());
        else if (_state == HeartsState.Refilling)
            _timeLeft.Show(ServiceLocator.Hearts.TimeToNextUpdate());
    }

    void OnClicked()
    {
        if (!IsMaxHearts)
            ServiceLocator.UI.Show(ScreenNames.BuyHeartPopup);
    }
}
