using Common;
using Common.Extensions;
using Engine;
using Tools.Common;

namespace GameTests;

public class CollectionExtensionTests
{
    [Fact]
    public void ChunksAreCreatedLazily()
    {
        int[] numbers = [1, 2, 3, 4, 5];
        Assert.Equal(numbers.Chunk(2), EnumerableExtensions.Chunk(numbers, 2));
        Assert.Empty(EnumerableExtensions.Chunk(Array.Empty<int>(), 2));
        // The second chunk would divide by zero.
        Assert.Equal([4], EnumerableExtensions.Chunk(new[] { 2, 0 }.Select(static number => 8 / number), 1).First());
        var wrong = EnumerableExtensions.Chunk(numbers, 0);
        Assert.Equal("size", Assert.Throws<ArgumentOutOfRangeException>(() => wrong.First()).ParamName);
    }

    [Fact]
    public void SearchesStopAtTheFirstMatch()
    {
        var asked = 0;
        Assert.Equal(1, new[] { "a", "b", "c" }.IndexOf(text => ++asked == 2));
        Assert.Equal(2, asked);
        Assert.Equal(-1, new[] { 1, 2 }.IndexOf(3));
    }

    [Fact]
    public void OnlyAMissingDictionaryValueIsCreated()
    {
        var lengths = new Dictionary<string, int> { ["a"] = 7 };
        Assert.Equal(7, lengths.GetOrAdd("a", () => throw new InvalidOperationException()));
        Assert.Equal(9, lengths.GetOrAdd("b", () => 9));
        Assert.Equal(9, lengths["b"]);
        Assert.Equal("valueFactory", Assert.Throws<ArgumentNullException>(() => lengths.GetOrAdd("c", null!)).ParamName);
    }

    [Fact]
    public void ADictionaryRejectsDuplicateKeysButAPooledOneKeepsTheLast()
    {
        (int, string)[] pairs = [(1, "a"), (1, "b")];
        Assert.Throws<ArgumentException>(() => EnumerableExtensions.ToDictionary(pairs));
        using (pairs.ToPooledDictionary(out var dictionary))
            Assert.Equal(new Dictionary<int, string> { [1] = "b" }, dictionary);
    }

    [Fact]
    public void APooledListIsReusedEmptyAndByOneUserAtATime()
    {
        var loan = new[] { 1, 2 }.ToPooledList(out var first);
        Assert.Equal([1, 2], first);
        loan.Dispose();
        // Must not return the list to the pool a second time.
        loan.Dispose();
        using var second = Array.Empty<int>().ToPooledList(out var again);
        using var third = new[] { 3 }.ToPooledList(out var other);
        Assert.Same(first, again);
        Assert.Empty(again);
        Assert.NotSame(again, other);
    }

    [Fact]
    public void FastRemovalPutsTheLastElementInTheGap()
    {
        List<string> letters = ["a", "b", "c", "d"];
        letters.RemoveAtFast(1);
        Assert.Equal(["a", "d", "c"], letters);
        Assert.True(letters.RemoveFast("c"));
        Assert.False(letters.RemoveFast("x"));
        Assert.Equal(["a", "d"], letters);
    }

    [Fact]
    public void AStoredDictionaryIsTwoLists()
    {
        // The second "a" replaces the first, and "x" has no value.
        var amounts = Json.Read<Amounts>("""{"_keyData":["a","b","a","x"],"_valueData":[1,2,3]}""")!;
        Assert.Equal("""{"_keyData":["a","b"],"_valueData":[3,2]}""", Json.Write(amounts));
        Assert.Equal(1, amounts.TimesRead);
    }

    sealed class Amounts : SerializedDictionary<string, int>
    {
        public int TimesRead { get; private set; }

        protected override void OnAfterDeserialize() => TimesRead++;
    }
}
