using Driver;
using Engine;
using Kesh.Store.Purchases;
using Kesh.Store.Purchases.PersistentStorage;
using Services;
using Data = DataStorage.Data;

namespace GameTests.Store;

public sealed class ConditionTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithScreens();

    static GamePurchaseService Store => ServiceLocator.PurchaseService;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The player is at level 13, has bought "kit", and is offered "coins". An invalid condition counts as met.
    /// </summary>
    /// <param name="forPremium">The result after the player has bought the removal of advertisements; null for the same.</param>
    /// <param name="error">The logged position of an error, and its reason.</param>
    [Theory]
    [InlineData("", true)]
    [InlineData("premium", false, true)]
    [InlineData("PREMIUM", false, true)]
    [InlineData("!premium", true, false)]
    [InlineData("purchased", false)]
    [InlineData("purchased()", false)]
    [InlineData("purchased('kit')", true)]
    [InlineData("purchased(\"kit\")", true)]
    [InlineData("purchased(5)", false)]
    [InlineData("level(13)", true)]
    [InlineData("level(14)", false)]
    [InlineData("level(-1)", false)]
    [InlineData("level(1.5)", false)]
    [InlineData("level('2')", false)]
    [InlineData("level(14) | !premium & level(1)", true, false)]
    [InlineData("premium & level(1) | purchased('kit')", true)]
    // A missing term counts as met.
    [InlineData("premium &", false, true)]
    [InlineData("premium |", true)]
    [InlineData("purchased(kit)", true, true, "purchased(: Found token \"kit\", expecting literal, comma or \")\"")]
    [InlineData("premium & 5", true, true, "premium&: Found token \"5\", expecting function name or \"!\"")]
    [InlineData("premium && premium", true, true, "premium: Found token \"&&\", expecting \"|\" or \"&\"")]
    [InlineData("premium purchased", true, true, "premium: Found token \"purchased\", expecting \"|\" or \"&\"")]
    [InlineData("!!premium", true, true, ": Found token \"!!\", expecting function name or \"!\"")]
    [InlineData("! 5", true, true, "!: Found token \"5\", expecting function name")]
    [InlineData("level(1.2.3)", true, true, "level(: Found token \"1.2.3\", expecting literal, comma or \")\"")]
    [InlineData("!foo", true, true, ": Unknown condition foo in purchases config")]
    public void AStoreConditionIsEvaluated(string condition, bool expected, bool? forPremium = null, string? error = null)
    {
        Data.Meta.CurrentLevel.Value = 13;
        Store.PersistentStorage.PurchaseHistory["kit"] = new HistoryItem(TotalCount: 1, LastTime: 0);
        using var errors = new LogRecorder(LogLevel.Error);
        Assert.Equal(expected, IsMet());
        ServiceLocator.PelkoKit.EnablePremium();
        Assert.Equal(forPremium ?? expected, IsMet());
        var errorsWithoutTime = errors.Lines.Select(static line => line[(line.IndexOf(']') + 2)..]);
        Assert.Equal(error == null ? [] : [$"Store error in condition at point {error}"], errorsWithoutTime);

        bool IsMet() => Store.ConditionChecker.IsConditionMet(new(ProductId: "coins"), condition);
    }
}
