using Engine.Interface;

namespace Gameplay.Level.Revedo.UI;

/// <summary>Shows the score of the current level.</summary>
public interface IScoreView
{
    void Setup(IReadOnlyScore score);
    void Show();
    void Hide();
}

/// <summary>Shows the stars that the player will get for winning the level.</summary>
public sealed class StarsScoreView : UiComponent, IScoreView
{
    const float StarSize = 56, Spacing = 8;

    readonly StarsRow _stars = new(StarSize, Spacing);
    IReadOnlyScore? _score;

    public StarsScoreView() => Add(_stars);

    public void Setup(IReadOnlyScore score)
    {
        _score = score;
        score.Changed += OnScoreChanged;
        _stars.ApplyInstantState(score.CurrentValue);
    }

    public void Show() => Active = true;
    public void Hide() => Active = false;

    protected override void OnDestroyed() => _score?.Changed -= OnScoreChanged;

    void OnScoreChanged(ScoreChangeArgs change)
    {
        if (change.GetDelta() < 0)
            _stars.RemoveStars(change.NewValue);
        else if (change.GetDelta() > 0)
            _stars.Revive(change.NewValue);
    }
}
