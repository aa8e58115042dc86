using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Services;
using Services.Profile;

namespace LavaQuestEventUI.Components;

/// <summary>
/// Lets the player's bird jump first, and then all the others. Birds that miss the step sink into the lava beside it.
/// </summary>
public sealed class ParticipantViewsAnimationJumpComponent : ParticipantViewsAnimationComponent
{
    const string JumpSound = "LavaJump";

    /// <summary>The scale of a bird at the moment when it lands.</summary>
    static readonly Vector3 Squashed = new(1.14f, 0.84f, 1);
    const float SquashSeconds = 0.08f, RecoverSeconds = 0.16f;

    /// <summary>
    /// The lengths of the long and the short trail, as shares of the jump. Only the player's bird is wider than
    /// <see cref="WideBird"/>, and leaves the long one.
    /// </summary>
    const float LongWake = 0.9f, ShortWake = 0.3f, WideBird = 100;

    readonly Queue<ThrowOutPlayerAnimationComponent> _freeThrowOutPlayerAnimationContainerInstances = [];

    // A power is the height of a jump in canvas units. Durations and delays are in seconds.
    public float JumpInMinPower { get; init; } = 120;
    public float JumpInMaxPower { get; init; } = 170;
    public float JumpInMinDuration { get; init; } = 0.4f;
    public float JumpInMaxDuration { get; init; } = 0.5f;
    public float DelayBetweenUserAndOtherPlayersJump { get; init; }

    /// <summary>The delay between the jumps of two birds, in seconds.</summary>
    public float SequenceDelay { get; init; } = 0.035f;

    /// <summary>The largest delay before the last bird jumps, in seconds, however many birds there are.</summary>
    public float MaxDelay { get; init; } = 0.25f;

    public float AdditionalDelayForJumpOut { get; init; } = 0.05f;
    public float JumpOutMinPower { get; init; } = 110;
    public float JumpOutMaxPower { get; init; } = 160;
    public float JumpOutMinDuration { get; init; } = 0.4f;
    public float JumpOutMaxDuration { get; init; } = 0.5f;

    public required UiComponent ThrowOutParent { get; init; }
    public required Func<ThrowOutPlayerAnimationComponent> ThrowOutPlayerAnimationContainerTemplate { get; init; }
    public required JumpWakes Wakes { get; init; }

    public override async Task MovePlayersAsync(
        IReadOnlyCollection<string> playersMoveIn, Func<int, Vector3> getWorldPositionOnSurface, Action<string> onPlayerMovedIn,
        Func<Vector3> getWorldPlayerPositionOnSurface,
        IReadOnlyCollection<string> playersMoveOut, Func<Vector3> getWorldPositionOutOfSurface, Action<string> onPlayerMovedOut,
        bool immediately, CancellationToken cancellationToken)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken, DisableToken);
        var token = end.Token;
        var user = UserViewData.USER_ID;
        if (playersMoveIn.Contains(user))
            await MoveIn(user, getWorldPlayerPositionOnSurface(), JumpInMaxPower, JumpInMaxDuration, delay: 0);
        else if (playersMoveOut.Contains(user))
            await MoveOut(user, delay: 0);
        if (DelayBetweenUserAndOtherPlayersJump > 0)
        {
            var isCancelled = await Wait.Seconds(DelayBetweenUserAndOtherPlayersJump, token).Quietly();
            if (isCancelled)
                return;
        }

        string[] movesIn = [.. playersMoveIn.Where(IsSeen)], movesOut = [.. playersMoveOut.Where(IsSeen)];
        var step = MathF.Min(SequenceDelay, MaxDelay / Math.Max(1, movesIn.Length + movesOut.Length));
        await Task.WhenAll(
        [
            .. movesIn.Select((id, index) => MoveIn(id, getWorldPositionOnSurface(index), GetJumpInPower(), GetJumpInDuration(), step * index)),
            .. movesOut.Select((id, index) => MoveOut(id, step * (movesIn.Length + index) + AdditionalDelayForJumpOut)),
        ]);

        bool IsSeen(string id) => id != user && PlayerInstances.TryGetValue(id, out var view) && view.Active;

        Task MoveIn(string id, Vector3 point, float power, float duration, float delay) =>
            MovePlayerInAsync(id, point, onPlayerMovedIn, power, duration, delay, immediately, token);

        Task MoveOut(string id, float delay) =>
            MovePlayerOutAsync(id, getWorldPositionOutOfSurface(), onPlayerMovedOut, GetJumpOutPower(), GetJumpOutDuration(), delay, immediately, token);
    }

    async Task MovePlayerInAsync(
        string instanceId, Vector3 point, Action<string> onPlayerFinish, float power, float duration, float delay, bool immediately, CancellationToken token)
    {
        if (!PlayerInstances.TryGetValue(instanceId, out var view))
            return;
        if (immediately)
            view.Transform.Position = point;
        else if (await JumpAsync(view, point, power, duration, delay, token))
            Land(view);
        else
            return;
        onPlayerFinish(instanceId);
    }

    async Task MovePlayerOutAsync(
        string instanceId, Vector3 point, Action<string> onPlayerFinish, float power, float duration, float delay, bool immediately, CancellationToken token)
    {
        if (!PlayerInstances.TryGetValue(instanceId, out var view))
            return;
        if (immediately)
        {
            view.Active = false;
            onPlayerFinish(instanceId);
            return;
        }
        // The container carries the bird through the air and into the lava. It raises OnFinished when the last ripple has
        // disappeared, some time after this method has returned.
        var container = GetThrowOutInstanceContainer();
        container.SetupInstance(view);
        container.OnFinished += Finish;
        var hasLanded = await JumpAsync(container, point, power, duration, delay, token);
        var isSinking = hasLanded && await container.PlayDrownAnimationAsync(token);
        var wasCancelled = !isSinking;
        if (wasCancelled && !container.IsGone())
            Release();

        void Finish()
        {
            Release();
            view.Active = false;
            onPlayerFinish(instanceId);
        }

        void Release()
        {
            container.OnFinished -= Finish;
            container.ReleaseInstance();
            container.Active = false;
            _freeThrowOutPlayerAnimationContainerInstances.Enqueue(container);
        }
    }

    /// <summary>
    /// Lets a bird jump to a point, and returns false if the jump was cancelled. It uses positions on the road, which may be
    /// scrolled or zoomed meanwhile.
    /// </summary>
    async Task<bool> JumpAsync(UiComponent jumper, Vector3 point, float power, float duration, float delay, CancellationToken token)
    {
        if (token.IsCancellationRequested)
            return false;
        var transform = jumper.Transform;
        var end = transform.Parent!.PointToLocal(point);
        await Tween.Value(() => transform.LocalPosition, position => transform.LocalPosition = position, end, duration,
                (from, to, share) => Vector3.Lerp(from, to, share) + new Vector3(0, 4 * power * share * (1 - share), 0))
            .Ease(Ease.Linear).Delay(delay)
            .OnStart(() =>
            {
                Wakes.Follow(transform.LocalPosition, end, power, duration, jumper.Rect.Width, jumper.Rect.Width > WideBird ? LongWake : ShortWake);
                ServiceLocator.AudioService.Play(JumpSound).Forget();
            })
            .LinkTo(this, LinkKind.EndWhenDisabled).Done(token);
        return !token.IsCancellationRequested && IsRunning;
    }

    void Land(PlayerViewComponent view) => new TweenSequence()
        .Append(view.Transform.TweenScale(Squashed, SquashSeconds))
        .Append(view.Transform.TweenScale(1, RecoverSeconds))
        .LinkTo(this, LinkKind.EndWhenDisabled);

    ThrowOutPlayerAnimationComponent GetThrowOutInstanceContainer()
    {
        if (!_freeThrowOutPlayerAnimationContainerInstances.TryDequeue(out var container))
            ThrowOutParent.Add(container = ThrowOutPlayerAnimationContainerTemplate());
        container.Active = true;
        return container;
    }

    float GetJumpInPower() => Chance.Range(JumpInMinPower, JumpInMaxPower);
    float GetJumpInDuration() => Chance.Range(JumpInMinDuration, JumpInMaxDuration);
    float GetJumpOutPower() => Chance.Range(JumpOutMinPower, JumpOutMaxPower);
    float GetJumpOutDuration() => Chance.Range(JumpOutMinDuration, JumpOutMaxDuration);
}
