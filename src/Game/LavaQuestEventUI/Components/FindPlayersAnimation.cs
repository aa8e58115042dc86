using System.Numerics;
using Engine;
using Engine.Interface;
using Engine.Tasks;
using Engine.Tweens;
using Look;
using Services.Profile;

namespace LavaQuestEventUI.Components;

/// <summary>Shows the birds of a run as they arrive in bursts, while their number counts up.</summary>
public sealed class FindPlayersAnimation : UiComponent
{
    const int RowLength = 10;
    const float PulseScale = 1.1f;

    public required Text FindPlayersLabel { get; init; }
    public required Func<PlayerViewComponent> PlayerAvatarTemplate { get; init; }
    public required GridPositionPlacer AvatarPositionPlacer { get; init; }

    /// <summary>The barbs that fly off each bird when it arrives.</summary>
    public required FlyingBarbs Barbs { get; init; }

    // In seconds.
    public float StartDelay { get; init; }
    public float MinIterationDuration { get; init; } = 0.5f;
    public float MaxIterationDuration { get; init; } = 1;

    /// <summary>The exclusive upper limit for the random number of bursts.</summary>
    public int MaxIterationsCount { get; init; } = 8;
    public int MinIterationsCount { get; init; } = 5;

    public float AvatarScaleInDuration { get; init; } = 0.2f;
    public Curve AvatarScaleInCurve { get; init; } = Curve.Linear;

    /// <summary>The largest random distance between a bird and its place, on each axis.</summary>
    public Vector2 PositionsOffset { get; init; }

    public void SetupStartValues(int totalPlayersCount) => ShowCount(0, totalPlayersCount);

    public async Task ShowAsync(IReadOnlyDictionary<string, IPlayerViewData> players, CancellationToken cancellationToken)
    {
        var total = players.Count;
        AvatarPositionPlacer.InitializeCells(RowLength, total);
        var playersToShow = new Queue<IPlayerViewData>(players.Values);
        var bursts = GetPlayersPerIteration(Math.Min(Chance.Range(MinIterationsCount, MaxIterationsCount), total), total);
        if (StartDelay > 0)
            await Wait.Seconds(StartDelay, cancellationToken);
        var found = 0;
        foreach (var count in bursts)
        {
            cancellationToken.ThrowIfCancellationRequested();
            await ShowIterationAsync(found, count, total, playersToShow, Chance.Range(MinIterationDuration, MaxIterationDuration), cancellationToken);
            found += count;
        }
    }

    /// <summary>Returns the number of players in each burst. The numbers are random, but never 0.</summary>
    static int[] GetPlayersPerIteration(int iterationsCount, int playersCount)
    {
        var cuts = new SortedSet<int> { 0, playersCount };
        while (cuts.Count <= iterationsCount)
            cuts.Add(Chance.Range(1, playersCount));
        return [.. cuts.Zip(cuts.Skip(1), static (from, to) => to - from)];
    }

    /// <summary>Shows a burst of birds.</summary>
    /// <param name="previousIterationCount">The number of birds that have arrived in all earlier bursts.</param>
    Task ShowIterationAsync(
        int previousIterationCount, int playersPerIteration, int totalPlayersCount, Queue<IPlayerViewData> playersToShow, float duration,
        CancellationToken cancellationToken) =>
        new TweenSequence()
            .Append(LabelAnimationTween(previousIterationCount, playersPerIteration, totalPlayersCount, duration))
            .Join(SpawnPlayersTween(playersPerIteration, playersToShow, duration))
            .LinkTo(this, LinkKind.EndWhenDisabled).Done(cancellationToken);

    Tween LabelAnimationTween(int startValue, int addValue, int totalPlayerCount, float duration)
    {
        var halfPulse = duration / addValue * 0.5f;
        return Tween.Int(startValue, startValue + addValue, duration, count =>
        {
            ShowCount(count, totalPlayerCount);
            var label = FindPlayersLabel.Transform;
            Tween.EndAll(label);
            label.LocalScale = Vector3.One;
            label.TweenScale(PulseScale, halfPulse).Ease(Ease.OutQuad).LinkTo(FindPlayersLabel, LinkKind.EndWhenDisabled)
                .OnComplete(() => label.TweenScale(1, halfPulse).Ease(Ease.InQuad).LinkTo(FindPlayersLabel, LinkKind.EndWhenDisabled));
        }).Ease(Ease.Linear);
    }

    /// <summary>Creates the birds of a burst, and the animation that shows them one after the other.</summary>
    TweenSequence SpawnPlayersTween(int spawnPlayersCount, Queue<IPlayerViewData> playersToShow, float duration)
    {
        var arrivals = new TweenSequence();
        var step = duration / spawnPlayersCount;
        for (var i = 0; i < spawnPlayersCount; i++)
        {
            var view = PlayerAvatarTemplate();
            AvatarPositionPlacer.Add(view);
            view.SetupPlayer(playersToShow.Dequeue());
            view.Transform.LocalPosition = GetNewAvatarPosition();
            view.Transform.LocalScale = Vector3.Zero;
            arrivals.Insert(i * step + Chance.Range(0, 0.5f * step), view.Transform.TweenScale(1, AvatarScaleInDuration).Ease(AvatarScaleInCurve)
                .OnStart(() => ThrowBarbs(view)));
        }
        return arrivals;
    }

    void ThrowBarbs(PlayerViewComponent view)
    {
        Barbs.Transform.Position = view.Transform.Position;
        Barbs.Play();
    }

    Vector3 GetNewAvatarPosition() =>
        AvatarPositionPlacer.GetFirstFreePoint()
        + new Vector3(Chance.Range(-PositionsOffset.X, PositionsOffset.X), Chance.Range(-PositionsOffset.Y, PositionsOffset.Y), 0);

    void ShowCount(int found, int total)
    {
        FindPlayersLabel.EqualWidthDigits = found < total;
        FindPlayersLabel.Text = $"{found}/{total}";
    }
}
