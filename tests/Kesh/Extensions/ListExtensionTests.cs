using Driver;
using Kesh.EngineExtensions;
using Kesh.Extensions;

namespace KeshTests.Extensions;

public class ListExtensionTests
{
    [Fact]
    public void RandomNumbersAreDrawnInOrderAndRange()
    {
        var random = new FixedRandom(0, 0, 1, 1);
        string[] letters = ["a", "b", "c", "d"];
        // Swaps each element in turn with a random one of those up to itself.
        letters.Shuffle(random);
        Assert.Equal(["b", "d", "a", "c"], letters);
        Assert.Equal(["0-1", "0-2", "0-3", "0-4"], random.RequestedRanges);

        random = new FixedRandom(1, 2);
        letters = ["a", "b", "c"];
        letters.Shuffle(startIdx: 1, random);
        Assert.Equal(["1-2", "1-3"], random.RequestedRanges);
        Assert.Equal(["a", "b", "c"], letters);

        random = new FixedRandom(0, 0, 1);
        // The last number that is left replaces the drawn one.
        Assert.Equal([10, 13, 11], random.RandomIndices(count: 3, from: 10, to: 14));
        Assert.Equal(["0-4", "0-3", "0-2"], random.RequestedRanges);
        Assert.Equal([7, 7], new FixedRandom(1, 0).RandomSet(2, [7, 7]));
        Assert.ThrowsAny<Exception>(() => new Random(1).RandomIndices(3, 0, 2));

        random = new FixedRandom();
        Assert.Null(Array.Empty<string>().RandomElement(random));
        Assert.Null(Array.Empty<string>().RandomElementByWeight(random, _ => throw new InvalidOperationException()));
        Assert.Empty(random.RandomIndices(0, 1, 5));
        Assert.Empty(random.RequestedRanges);
    }

    [Theory]
    [InlineData(0.5, 1, 1, 1)]
    [InlineData(0.49, 0, 1, 1)]
    [InlineData(0, 1, 0, 5)]
    [InlineData(0.9, 0, 0, 0, 0)]       // without any weight, the first element is returned
    [InlineData(0.99, 2, 1, 0, 3, 0)]
    public void HigherWeightsAreDrawnMoreOften(double draw, int expected, params int[] weights)
    {
        int[] places = [.. Enumerable.Range(0, weights.Length)];
        Assert.Equal(expected, places.RandomElementByWeight(new FixedRandom { Share = draw }, place => weights[place]));
    }

    [Fact]
    public void ShiftingDropsTheElementsMovedOut()
    {
        var letters = new List<string?> { "a", "b", "c", "d" };
        letters.ShiftLeft(1);
        Assert.Equal(["b", "c", "d", null], letters);
        letters.ShiftRight(2);
        Assert.Equal([null, null, "b", "c"], letters);
        letters.ShiftRight(4);
        Assert.Equal([null, null, null, null], letters);
        int[] numbers = [1, 2, 3];
        numbers.ShiftLeft(0);
        numbers.ShiftRight(1);
        Assert.Equal([0, 1, 2], numbers);
        Assert.Throws<ArgumentOutOfRangeException>(() => numbers.ShiftLeft(4));
    }

    [Fact]
    public void TheMaximumIsTheFirstOfEqualElements()
    {
        (string Name, int Key)[] items = [("a", 3), ("b", 7), ("c", 7)];
        Assert.Equal("b", items.MaxElement(item => item.Key).Name);
        Assert.Equal(["b", "c"], items.MaxElements(item => item.Key).Select(item => item.Name));
        // Rounding errors don't decide which of two numbers is greater.
        Assert.Equal([1f, 1.0000005f], new[] { 0.9f, 1f, 1.0000005f }.MaxElements(value => value));
        Assert.Null(Array.Empty<string>().MaxElement(text => text.Length));
        Assert.Null(Array.Empty<int>().BestElement((_, _) => true));
        Assert.Equal(2, new[] { 5, 2, 9 }.BestElement((candidate, best) => candidate < best));
        Assert.Equal([(1, 2), (1, 3), (2, 3)], new[] { 1, 2, 3 }.AsPairs());
    }

    [Fact]
    public void ASumWrapsAroundUnlikeThatOfDotNet()
    {
        int[] numbers = [int.MaxValue, 1];
        Assert.Equal(int.MinValue, Kesh.Extensions.ListExtensions.Sum(numbers));
        Assert.Throws<OverflowException>(() => numbers.Sum());
    }

    [Fact]
    public void ShufflingUsesTheGamesRandomNumbersInPlace()
    {
        var random = new FixedRandom(0, 0, 1);
        using var game = new GameDriver(change: platform => platform with { Random = random });
        List<string> letters = ["a", "b", "c"];
        letters.Shuffle();
        Assert.Equal(["b", "c", "a"], letters);
        Assert.Equal(["0-1", "0-2", "0-3"], random.RequestedRanges);
    }

    /// <summary>Returns the given numbers instead of random ones, and records the requested ranges.</summary>
    sealed class FixedRandom(params int[] numbers) : Random
    {
        readonly Queue<int> _numbers = new(numbers);

        public List<string> RequestedRanges { get; } = [];
        public double Share { get; init; }

        public override int Next(int maxValue) => Next(0, maxValue);

        public override int Next(int minValue, int maxValue)
        {
            RequestedRanges.Add($"{minValue}-{maxValue}");
            return _numbers.Dequeue();
        }

        public override double NextDouble() => Share;
    }
}
