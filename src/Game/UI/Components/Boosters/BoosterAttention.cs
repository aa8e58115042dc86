using DataStorage;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Services;

namespace UI.Components.Boosters;

/// <summary>Makes the boosters pulse one after the other if the player hasn't tapped an arrow for a while.</summary>
sealed class BoosterAttention
{
    readonly IRiruvuLevelController? _riruvuLevelController;
    readonly BoosterSubpanel _panel;
    CancellationTokenSource? _run;
    int _pulseBoosterIndex;

    public BoosterAttention(BoosterSubpanel panel)
    {
        _panel = panel;
        // A delay or an interval of 0 disables the pulses.
        if (Settings is not { AttentionStartDelayWithoutClicks: > 0, AttentionRepeatInterval: > 0, PulseBoosterOrder.Length: > 0 })
            return;
        _riruvuLevelController = ServiceLocator.RiruvuLevelController;
        _riruvuLevelController?.OnArrowClicked += Restart;
        ServiceLocator.Pause.OnPause += StopPulses;
        Restart();
    }

    static BoosterAnimationSettings Settings => Data.Configs.Animations.BoosterAnimation;

    public void Dispose()
    {
        _riruvuLevelController?.OnArrowClicked -= Restart;
        ServiceLocator.Pause.OnPause -= StopPulses;
        _run?.Cancel();
    }

    void Restart()
    {
        _run?.Cancel();
        Run((_run = new()).Token).Forget();
    }

    async Task Run(CancellationToken token)
    {
        await Wait.Seconds(Settings.AttentionStartDelayWithoutClicks, token);
        while (true)
        {
            if (BoostersPresenter.IsSuitableGameMode && !Data.Gameplay.BoosterState.IsBoosterUsing && !ServiceLocator.Pause.IsPaused)
                StartNextPulse(Settings.PulseBoosterOrder);
            await Wait.Seconds(Settings.AttentionRepeatInterval, token);
        }
    }

    void StopPulses()
    {
        foreach (var button in _panel.Buttons)
            button.StopPulse();
    }

    void StartNextPulse(BoosterType[] order)
    {
        for (var i = 0; i < order.Length; i++)
        {
            var index = (_pulseBoosterIndex + i) % order.Length;
            if (_panel.Buttons.FirstOrDefault(button => button.BoosterType == order[index]) is not { } button)
                continue;
            button.StartPulse();
            _pulseBoosterIndex = (index + 1) % order.Length;
            return;
        }
    }
}
