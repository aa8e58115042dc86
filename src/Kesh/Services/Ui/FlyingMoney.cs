using System.Numerics;
using Engine;
using Engine.Clips;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Kesh.Configs;
using Kesh.Data;

namespace Kesh.Services.Ui;

/// <summary>
/// Coins that scatter around a point of the screen and then fly to another one. Each is an instance of a pool's template, whose
/// first child is the visible part and swings around the coin's path. This game shows its coins as particles instead.
/// </summary>
public sealed class FlyingMoney
{
    const string IdleState = "Idle";

    readonly List<Tween> _activeSequences = [];
    readonly List<IPoolItem> _flyObjects = [];
    readonly string _poolItem, _soundOnSpawn;
    readonly int _coinsCount;
    Vector3 _from, _to;

    /// <param name="soundOnSpawn">The name of the sound that plays for each coin; empty for none.</param>
    /// <param name="from">The start in world space, like the target.</param>
    /// <param name="fromZOffset">The depth of the start, relative to the canvas.</param>
    /// <param name="toZOffset">The distance that is added to the depth of the target.</param>
    public FlyingMoney(string poolItem, string soundOnSpawn, int coinsCount, Vector3 from, Vector3 to, float fromZOffset = 0, float toZOffset = 0)
    {
        _poolItem = poolItem;
        _soundOnSpawn = soundOnSpawn;
        _coinsCount = coinsCount;
        Init(from, to, fromZOffset, toZOffset);
    }

    /// <summary>Creates coins that start in the middle of a rectangle.</summary>
    public FlyingMoney(string poolItem, string soundOnSpawn, int coinsCount, RectTransform from, Transform to, float fromZOffset = 0, float toZOffset = 0)
        : this(poolItem, soundOnSpawn, coinsCount, new Vector3(from.Middle, from.Position.Z), to.Position, fromZOffset, toZOffset) { }

    static RectTransform Root => Service.UI.RootTransform;
    static FlyingResourceAnimationSettings Settings => PelkoData.Configs.Animations.FlyingResource;

    public void Init(Vector3 from, Vector3 to, float fromZOffset, float toZOffset)
    {
        _from = Root.PointToLocal(from) with { Z = fromZOffset };
        _to = Root.PointToLocal(to) + new Vector3(0, 0, toZOffset);
    }

    /// <param name="onAnimationComplete">Called when the last coin has arrived.</param>
    public void StartFly(Action? onAnimationComplete)
    {
        // Not tracked: the sounds play to their end even if the coins are destroyed.
        var sounds = new TweenSequence();
        for (var i = 0; i < _coinsCount; i++)
        {
            var onArrived = i == _coinsCount - 1 ? onAnimationComplete : null;
            Track(new TweenSequence().Pause(Settings.SpawnDelay * i).Call(() => CreateFlyObject(onArrived).Forget()));
            sounds.Call(PlaySound).Pause(Settings.SoundDelay);
        }
    }

    /// <summary>Returns all coins to the pool immediately, without calling back.</summary>
    public void Destroy()
    {
        foreach (var sequence in _activeSequences.ToArray())
            sequence.End();
        _flyObjects.ForEach(Service.Pool.ReturnToPool);
        _flyObjects.Clear();
    }

    async Task CreateFlyObject(Action? onArrived)
    {
        var item = (await Service.Pool.SpawnObject(_poolItem, Root.Object))!;
        _flyObjects.Add(item);
        var coin = item.GetSceneObject().Transform;
        coin.LocalPosition = _from;
        foreach (var animator in coin.Object.FindAll<StateMachine>())
            animator.Play(IdleState);

        var visual = coin.Object.Children[0].Transform;
        visual.LocalPosition = Vector3.Zero;
        var (sine, cosine) = MathF.SinCos(Chance.Range(0, MathF.Tau));
        // The square root spreads the coins evenly over the disc; otherwise most would be near its centre.
        var scatter = new Vector3(cosine, sine, 0) * MathF.Sqrt(Chance.Share) * Settings.SpawnRadius;
        Track(new TweenSequence()
            .Append(coin.TweenLocalPosition(_from + scatter, Settings.SpawnMoveTime))
            .Call(() => Fly(item, coin, visual, scatter, onArrived)));
    }

    void Fly(IPoolItem item, Transform coin, Transform visual, Vector3 scatter, Action? onArrived)
    {
        var settings = Settings;
        // DelayAndFlyTime and ScaleTime are shares of the total duration.
        var flyStart = settings.TotalDuration * settings.DelayAndFlyTime;
        var shrinkStart = settings.TotalDuration * settings.ScaleTime;
        Track(coin.TweenScale(settings.TargetScale, settings.TotalDuration - shrinkStart).Delay(shrinkStart).Ease(Ease.InOutSine));
        if (settings.ChildCurve is { } curve)
            Track(Tween.Float(0, 1, settings.TotalDuration, share => visual.LocalPosition = scatter * curve.Evaluate(share)).Target(visual));
        Track(coin.TweenLocalPosition(_to, settings.TotalDuration - flyStart).Delay(flyStart).Ease(Ease.InSine).OnComplete(() =>
        {
            Tween.EndAll(coin);
            Tween.EndAll(visual);
            _flyObjects.Remove(item);
            Service.Pool.ReturnToPool(item);
            onArrived?.Invoke();
        }));
    }

    void PlaySound()
    {
        if (_soundOnSpawn.Length > 0)
            GlobalService.AudioService.Play(_soundOnSpawn).Forget();
    }

    void Track(Tween tween)
    {
        _activeSequences.Add(tween);
        tween.OnEnded(() => _activeSequences.Remove(tween));
    }
}
