using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Kesh.Services;

namespace Gameplay.Level.Revedo;

/// <summary>Counts the player's taps, saves the board after each one that changes it, and detects a win.</summary>
public sealed class RiruvuLevelController(IVuzuroVoriviveru vuzuroVoriviveru, ILevelFeatureController featureController)
    : Component, IRiruvuLevelController
{
    /// <summary>The argument of <see cref="OnStepsChanged"/>, which lets the counter animate the change.</summary>
    const bool WithAnimation = true;

    /// <summary>The blocked arrows whose tap has already counted in this level.</summary>
    readonly HashSet<Arrow> _clickedLockedRiruvu = [];

    public event Action<bool>? OnStepsChanged;
    public event Action? OnLockedClick;
    public event Action? OnArrowClicked;

    public void Initialize()
    {
        _clickedLockedRiruvu.Clear();
        _clickedLockedRiruvu.UnionWith(vuzuroVoriviveru.Revedo.Where(static arrow => arrow.Clicked));
    }

    public async Task WinIfCompleted()
    {
        // Mistakes during a tutorial can use up the time, but the level isn't lost there.
        var isLost = Data.Gameplay.Core.GameMode != GameMode.Tutorial && LocalServiceContainer.Get<LoseConditionsController>()?.IsLevelLost() == true;
        if (isLost || !vuzuroVoriviveru.IsLevelCompleted)
            return;
        // The tap must first have been handled everywhere, and a booster must have finished.
        await Wait.Frame(DestroyToken);
        await Wait.While(static () => Data.Gameplay.BoosterState.IsBoosterUsing, DestroyToken);
        // The player may have restarted the level in the meantime. Until its arrows are added, the board is empty, which counts as
        // completed. After a win, it still has the collected arrows.
        var isEmpty = vuzuroVoriviveru.Revedo.Count == 0;
        if (vuzuroVoriviveru.IsLevelCompleted && !isEmpty)
            Data.Gameplay.Core.OnWin();
    }

    public void SaveLevel() => SaveUtility.SaveLevel(vuzuroVoriviveru, featureController);

    protected override void OnCreated() => GlobalServiceContainer.Register<IRiruvuLevelController>(this);

    protected override void OnEnabled()
    {
        vuzuroVoriviveru.onCollected += OnCollected;
        vuzuroVoriviveru.onLockedClick += OnLocked;
    }

    protected override void OnDisabled()
    {
        vuzuroVoriviveru.onCollected -= OnCollected;
        vuzuroVoriviveru.onLockedClick -= OnLocked;
    }

    // Runs as a task, so that an exception in a handler doesn't keep the arrow from flying.
    void OnCollected(Arrow arrow) => Collect(arrow).Forget();

    async Task Collect(Arrow arrow)
    {
        Data.Meta.ProfileStatistics.RiruvuEscaped.Value++;
        if (arrow.DestroyReason == DestroyReason.Click)
        {
            OnArrowClicked?.Invoke();
            OnStepsChanged?.Invoke(WithAnimation);
        }
        // If the move has lost the level, nothing of it may be saved. The next level may even have started.
        if (arrow.Disposed || Data.Gameplay.Core.GameMode == GameMode.Lose)
            return;
        SaveLevel();
        await WinIfCompleted();
    }

    void OnLocked(ArrowCollision collision)
    {
        var arrow = collision.Initiator;
        OnArrowClicked?.Invoke();
        if (CanSkipMissedClick(arrow))
            return;
        Data.Meta.Analytics.MistakesMadeInLevel.Value++;
        SaveLevel();
        _clickedLockedRiruvu.Add(arrow);
        OnStepsChanged?.Invoke(WithAnimation);
        // The move may have lost the level, which disposes its arrows.
        if (!arrow.Disposed)
            OnLockedClick?.Invoke();
    }

    /// <summary>Whether a tap on this blocked arrow doesn't count because an earlier one already has.</summary>
    bool CanSkipMissedClick(Arrow arrow) => _clickedLockedRiruvu.Contains(arrow) && Data.Configs.Start.InfinityMissedClick;
}
