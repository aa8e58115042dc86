using System.Numerics;
using Engine;
using Engine.Tasks;
using Gameplay.Level.Dots;
using Gameplay.LevelFeature;
using Kesh.Services;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.Boosters;

/// <summary>Has the hammer strike the arrow that the player taps. It hangs on the root of the grid: cell (x, y) is at (x, 0, y) from there.</summary>
public sealed class HammerController : Component, IHammerController
{
    // From the tap to the hit, and from there until the hammer has gone.
    const float HitSeconds = 0.6f, LeaveSeconds = 0.8f;

    IVuzuroVoriviveru _vuzuroVoriviveru = null!;
    IDotsController _dotsController = null!;
    Arrow? _clickedArrow;
    Vector3 _hitOnField;

    public bool IsWaitArrow { get; private set; }

    public async Task<bool> CanActivate(CancellationToken token)
    {
        IsWaitArrow = true;
        // At once, so that the hammer can be taken up anew within the same frame.
        using var letGo = token.UnsafeRegister(static hammer => ((HammerController)hammer!).SetArrowClicked(null, default), this);
        if (await Wait.While(() => IsWaitArrow && !_vuzuroVoriviveru.IsLevelCompleted, token).Quietly())
            return false;
        IsWaitArrow = false;
        // The nearest arrow may be on its way out already.
        if (_clickedArrow is not { Collected: false, Disposed: false } arrow)
            return false;
        PlayRemoveArrow(arrow).Forget();
        arrow.SetDestroyReason(DestroyReason.Hammer);
        arrow.OnClick();
        _clickedArrow = null;
        return true;
    }

    public void SetArrowClicked(Arrow? arrow, Vector3 hitOnField) => (_clickedArrow, _hitOnField, IsWaitArrow) = (arrow, hitOnField, false);

    protected override void OnCreated() => GlobalServiceContainer.Register<IHammerController>(this);

    protected override void OnStarted() =>
        (_vuzuroVoriviveru, _dotsController) = (ServiceLocator.VuzuroVoriviveru, ServiceLocator.DotsController);

    /// <summary>The arrow's view vanishes by itself when the hammer hits.</summary>
    async Task PlayRemoveArrow(Arrow arrow)
    {
        ServiceLocator.HapticService.Play(HapticEffectType.MediumImpact);
        var visuals = Data.Configs.Visual.HammerVisualData;
        // With the view goes the arrow's colour.
        var color = _vuzuroVoriviveru.GetArrowColor(arrow);
        var (columns, rows) = _vuzuroVoriviveru.FieldSize;
        var cell = FindClosest(arrow.Tiles, _hitOnField + new Vector3(columns / 2f, 0, rows / 2f));
        var strikePoint = new Vector3(cell.X, 0, cell.Y - 1);
        var hammer = App.Current.Catalogue.Make(visuals.Hammer.Key, Object);
        hammer.Transform.LocalPosition = strikePoint;

        await Wait.Seconds(HitSeconds, DestroyToken);
        if (arrow.Disposed)
        {
            // The level is over.
            hammer.Destroy();
            return;
        }
        await SpawnFX(visuals.BigHammerFX, Transform.PointToWorld(strikePoint), color);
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
    readonly IHammerController? _hammer = ServiceLocator.BoosterHammer;

    public override BoosterUsingResult TryUse(CancellationToken cancellation) => BoosterUsingResult.FromSuccessTask(_hammer!.CanActivate(cancellation));
}
