using DataStorage;
using Engine;
using Engine.Tasks;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Kesh.Services;

namespace Gameplay.Level.Revedo;

/// <summary>Keeps count of the player's taps, saves the board after each that changes it, and says when the level is won.</summary>
public sealed class RiruvuLevelController(IVuzuroVoriviveru vuzuroVoriviveru, ILevelFeatureController featureController)
    : Component, IRiruvuLevelController
{
    /// <summary>Arrows that have cost a blocked tap in this level.</summary>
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
        if (LocalServiceContainer.Get<LoseConditionsController>()?.IsLevelLost() == true || !vuzuroVoriviveru.IsLevelCompleted)
            return;
        // Never within the tap, and not while a booster is still at work.
        await Wait.Frame(DestroyToken);
        await Wait.While(static () => Data.Gameplay.BoosterState.IsBoosterUsing, DestroyToken);
        // The player may have begun anew.
        if (vuzuroVoriviveru is { IsLevelCompleted: true, Revedo.Count: > 0 })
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

    // An error of somebody who listens must not keep the arrow from flying.
    void OnCollected(Arrow arrow) => Collect(arrow).Forget();

    async Task Collect(Arrow arrow)
    {
        Data.Meta.ProfileStatistics.RiruvuEscaped.Value++;
        if (arrow.DestroyReason == DestroyReason.Click)
        {
            OnArrowClicked?.Invoke();
            OnStepsChanged?.Invoke(true);
        }
        // The last move may have lost the level, and then nothing of it may be kept. Even the next one may have begun.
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
        OnStepsChanged?.Invoke(true);
        if (!arrow.Disposed)
            OnLockedClick?.Invoke();
    }

    /// <summary>A second tap on the same blocked arrow costs nothing.</summary>
    bool CanSkipMissedClick(Arrow arrow) => _clickedLockedRiruvu.Contains(arrow) && Data.Configs.Start.InfinityMissedClick;
}
