using Gameplay.Level;

namespace GameTests;

public class StarsScoreTests
{
    [Fact]
    public void TheLastStarCannotBeLost()
    {
        IScore score = new StarsScore();
        var changes = new List<(int, int)>();
        score.Changed += change => changes.Add((change.OldValue, change.NewValue));
        for (var i = 0; i < 3; i++)
            score.OnLockedArrowClicked();
        score.Reset(2);
        score.OnRevive();
        // Three mistakes, the reset to two stars, and the revive, which restores all three.
        Assert.Equal([(3, 2), (2, 1), (1, 1), (1, 2), (2, 3)], changes);
    }
}
