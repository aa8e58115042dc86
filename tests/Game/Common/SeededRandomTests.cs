using Common;

namespace GameTests;

public class SeededRandomTests
{
    [Fact]
    public void ASeedAlwaysGivesTheSameNumbers()
    {
        // The seed that shuffles a golden pool of ten levels. With other numbers, its order would change for all players.
        var random = new SeededRandom(10 * 31 + 16337);
        Assert.Equal([5, 3, 8, 7, 0], Enumerable.Range(0, 5).Select(_ => random.Next(10)));
    }
}
