using System.Numerics;
using Engine;
using Engine.Tasks;
using Gameplay.Level.Dots;
using Gameplay.LevelFeature;
using Kesh.Services;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>
/// Makes the hammer strike the arrow that the player taps. Its object is at the root of the grid: cell (x, y) has the local
/// position (x, 0, y).
/// </summary>
public sealed class HammerController : Component, IHammerController
{
    // The game time from the tap to the hit, and the real time from the hit until the hammer is removed.
    const float HitSeconds = 0.6f, LeaveSeconds = 0.8f;

    IVuzuroVoriviveru _vuzuroVoriviveru = null!;
    IDotsController _dotsController = null!;
    Arrow? _clickedArrow;
    Vector3 _hitOnField;

    public bool IsWaitArrow { get; private set; }

    /// <summary>
    /// Waits for the player's tap and, despite the method's name, also strikes the tapped arrow. Returns false if the tap missed or
    /// the use was cancelled.
    /// </summary>
    public async Task<bool> CanActivate(CancellationToken token)
    {
        IsWaitArrow = true;
        // Resets the state at once, not when the task continues: the hammer can be selected again in the same frame.
        using var registration = token.UnsafeRegister(static hammer => ((HammerController)hammer!).SetArrowClicked(arrow: null, hitOnField: default), this);
        var isCancelled = await Wait.While(() => IsWaitArrow && !_vuzuroVoriviveru.IsLevelCompleted, token).Quietly();
        if (isCancelled)
            return false;
        IsWaitArrow = false;
        // The tapped arrow may already be leaving the board.
        if (_clickedArrow is not { Collected: false, Disposed: false } arrow)
            return false;
        PlayRemoveArrow(arrow).Forget();
        arrow.SetDestroyReason(DestroyReason.Hammer);
        arrow.OnClick();
        _clickedArrow = null;
        return true;
    }

    public void SetArrowClicked(Arrow? arrow, Vector3 hitOnField)
    {
        _clickedArrow = arrow;
        _hitOnField = hitOnField;
        IsWaitArrow = false;
    }

    protected override void OnCreated() => GlobalServiceContainer.Register<IHammerController>(this);

    protected override void OnStarted() =>
        (_vuzuroVoriviveru, _dotsController) = (ServiceLocator.VuzuroVoriviveru, ServiceLocator.DotsController);

    /// <summary>Plays the hammer's strike and its effects. The arrow's view removes itself at the moment of the hit.</summary>
    async Task PlayRemoveArrow(Arrow arrow)
    {
        ServiceLocator.HapticService.Play(HapticEffectType.MediumImpact);
        var visuals = Data.Configs.Visual.HammerVisualData;
        // Read now, as the colour is no longer available once the view is gone.
        var color = _vuzuroVoriviveru.GetArrowColor(arrow);
        var cell = FindClosest(arrow.Tiles, Transform.PointToLocal(_hitOnField));
        // The hammer and the effect of its hit are drawn one cell further up the board than their position.
        var position = new Vector3(cell.X, 0, cell.Y) - BoardHammer.StruckCell;
        var hammer = App.Current.Catalogue.Make(visuals.Hammer.Key, Object);
        hammer.Transform.LocalPosition = position;

        await Wait.Seconds(HitSeconds, DestroyToken);
        if (arrow.Disposed)
        {
            // The level has ended in the meantime.
            hammer.Destroy();
            return;
        }
        await SpawnFX(visuals.BigHammerFX, Transform.PointToWorld(position), color);
        ServiceLocator.AudioService.Play("Hammer").Forget();
        Data.Gameplay.ShakeCamera();
        await HammerAnimateDots(arrow, color);
        await Wait.RealSeconds(LeaveSeconds, DestroyToken);
        hammer.Destroy();
    }

    static Cell FindClosest(IReadOnlyList<Cell> cells, Vector3 target) =>
        cells.MinBy(cell => Vector3.DistanceSquared(new(cell.X, 0, cell.Y), target));

    async Task HammerAnimateDots(Arrow arrow, Color color)
    {
        foreach (var tile in arrow.Tiles)
        {
            if (!_dotsController.TryGetDot(tile, out var item))
                continue;
            var dot = item.GetSceneObject();
            dot.Active = true;
            // After the last arrow, the effect of the win makes the dots disappear, and a flash would bring them back.
            if (!_vuzuroVoriviveru.IsLevelCompleted)
                DotFlash.Play(dot);
            await SpawnFX(Data.Configs.Visual.HammerVisualData.SmallHammerFX, dot.Transform.Position, color);
        }
    }

    static async ValueTask SpawnFX(AssetReferencePoolItem effect, Vector3 position, Color color)
    {
        var item = await ServiceLocator.Pool.SpawnObject(effect, position: position);
        item?.GetSceneObject().Find<ParticleSystemColor>()?.SetColor(color);
    }
}

public sealed class HammerBoosterController : BoosterController
{
    readonly IHammerController _hammer = ServiceLocator.BoosterHammer!;

    public override int MaxRemoved => 1;

    public override BoosterUsingResult TryUse(CancellationToken cancellation) => BoosterUsingResult.FromSuccessTask(_hammer.CanActivate(cancellation));
}
