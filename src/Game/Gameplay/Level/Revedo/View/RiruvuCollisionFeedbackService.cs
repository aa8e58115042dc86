using System.Numerics;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Kesh.Infrastructure.Tools;
using Kesh.Services;
using Services;
using Data = DataStorage.Data;

namespace Gameplay.Level.Revedo.View;

/// <summary>Plays the sounds and effects of a blocked arrow at the moment when the arrow reaches its obstacle.</summary>
public sealed class RiruvuCollisionFeedbackService(VisualItemConfig visualItemConfig, Pool pool) : IService
{
    IVuzuroVoriviveru? _board;
    FlashController? _flashController;

    /// <summary>True from the tap on a blocked arrow until the effects of its collision have been played.</summary>
    bool _doOnCollisionReached;

    /// <summary>The seconds that the last tap has cost; 0 if it cost none, or if they have been shown.</summary>
    int _lastTimeDecreaseValue;

    public static bool UseEffect => Uses(FeedbackViewSettings.ParticleEffect);
    public static bool UseColorBlink => Uses(FeedbackViewSettings.ColorBlink);
    public static bool UseShake => Uses(FeedbackViewSettings.Shake);
    public static bool UseHaptic => Uses(FeedbackViewSettings.Haptic);
    public static bool UseScreenFlash => Uses(FeedbackViewSettings.ScreenFlash);

    public void Init()
    {
        _board = ServiceLocator.VuzuroVoriviveru;
        _board.onLockedClick += OnLockedClick;
    }

    public void DeInit()
    {
        _board?.onLockedClick -= OnLockedClick;
        _board = null;
    }

    /// <summary>
    /// Subscribes to the level's time limit, if it has one. Call this once the level's lose conditions are set.
    /// </summary>
    public void ActualizeEffects()
    {
        _lastTimeDecreaseValue = 0;
        if (ServiceLocator.LoseConditionsController.GetCondition(LoseConditionType.Time) is LoseConditionTimer timer)
            timer.TimeDecreased += OnTimeDecreased;
    }

    static bool Uses(FeedbackViewSettings effect) => Data.Configs.Start.Collision.HasFlag(effect);

    void OnTimeDecreased(int deltaSeconds) => _lastTimeDecreaseValue = deltaSeconds;

    /// <summary>
    /// Waits until the arrow reaches its obstacle. The subscription needs no disposal, as it goes with the collision.
    /// </summary>
    void OnLockedClick(ArrowCollision collision)
    {
        _doOnCollisionReached = true;
        collision.Path.Subscribe(new ActionObserver<Cell>(cell => OnCellReached(collision, cell), onCompleted: static () => { }, onError: static _ => { }));
    }

    /// <summary>
    /// Plays the effects if this is the obstacle's cell. Of several arrows on their way, only the first to arrive has effects.
    /// </summary>
    void OnCellReached(ArrowCollision collision, Cell cell)
    {
        if (_board is null || !_doOnCollisionReached || collision.CollisionTile != cell)
            return;
        PlayFlash();
        PlayEffect(_board, collision);
        if (collision.Blocker is { } blocker && UseShake && _board.GetView(blocker)?.SceneObject.Get<ArrowBlockAnimation>() is { } animation)
        {
            animation.PlayShake(blocker.direction, scale: 1);
            animation.PlayColor().Forget();
        }
        _doOnCollisionReached = false;
    }

    /// <summary>Plays the sound of the collision and, if they are enabled, the haptics and the flash of the screen.</summary>
    void PlayFlash()
    {
        ServiceLocator.AudioService.Play("UnsuccessfulTapHole").Forget();
        if (UseHaptic)
            ServiceLocator.HapticService.Play(HapticEffectType.HeavyImpact);
        if (!UseScreenFlash)
            return;
        if (_flashController.IsGone())
            _flashController = App.Current.World.Find<FlashController>();
        _flashController?.Flash();
    }

    void PlayEffect(IVuzuroVoriviveru board, ArrowCollision collision)
    {
        if (board.GetView(collision.Initiator) is not { } view)
            return;
        if (UseColorBlink)
            view.BlinkOnCollided();
        if (UseEffect && collision.CollisionTile is { } tile)
            ShowEffect(view.SceneObject.Transform.PointToWorld(new(tile.X, 0, tile.Y)), TakeLostTime()).Forget();
    }

    async Task ShowEffect(Vector3 position, string info)
    {
        var item = await pool.SpawnObject(visualItemConfig.ArrowVisualData.LockedEffect, position: position);
        if (item is not FeedbackEffect effect)
            return;
        effect.Hidden += () => pool.ReturnToPool(effect);
        effect.Show(info);
    }

    /// <summary>Returns the time that the tap has cost as a text, and resets it so that it is shown only once.</summary>
    string TakeLostTime()
    {
        if (_lastTimeDecreaseValue == 0)
            return "";
        var text = $"-{_lastTimeDecreaseValue}";
        _lastTimeDecreaseValue = 0;
        return text;
    }
}
