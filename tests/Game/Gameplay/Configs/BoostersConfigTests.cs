using Driver;
using Gameplay.Configs;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace GameTests;

public class BoostersConfigTests
{
    readonly BoostersConfig _config = new();

    [Fact]
    public void BoostersAreReadByTheirTypeAndInvalidOnesAreSkipped()
    {
        var warnings = LogRecorder.LinesOf(() => _config.InitWithRemote("""
            {
              "Boosters": [
                {"Type": 1, "Cost": 40},
                {"Type": 0}, {"Type": "Rocket"}, {"Cost": 5}, 7, {"Type": 3, "Cost": "much"},
                {"Type": "Magnet", "RemoveRiruvu": 3}
              ],
              "UseNewVisual": " True ",
              "InfiniteMovesData": []
            }
            """));
        Assert.Equal([BoosterType.Hint, BoosterType.Magnet], _config.Items.Select(item => item.Type));
        Assert.Equal((40, 3), (_config.Items[0].Cost, _config.GetBoosterConfig<MagnetBoosterData>(BoosterType.Magnet)!.RemoveRiruvu));
        // The hint exists, but its data has another type.
        Assert.Null(_config.GetBoosterConfig<HammerBoosterData>(BoosterType.Hint));
        Assert.Throws<KeyNotFoundException>(() => _config.GetBoosterConfig(BoosterType.Hammer));
        // InfiniteMovesData is no object, so the duration keeps its default.
        Assert.Equal((true, 900), (_config.UseNewVisual, _config.GiftDurationSeconds));
        // Two for each of the five invalid entries: its text, and the error.
        Assert.Equal(10, warnings.Length);
        Assert.StartsWith("[BOOSTER]: Can't deserialize BoosterData: \n{", warnings[0]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"Boosters": {}}""")]
    [InlineData("""{"UseNewVisual": true}""")]
    public void WithoutAListAllFourBoostersExistButAreDisabled(string text)
    {
        _config.InitWithRemote(text);
        Assert.Equal([1, 2, 3, 4], _config.Items.Select(item => (int)item.Type));
        Assert.All(_config.Items, item => Assert.False(item.IsActive));
    }

    [Theory]
    [InlineData("2", true)]
    [InlineData("0", false)]
    [InlineData("1.0", false)]      // only whole numbers count
    [InlineData("\"yes\"", false)]
    [InlineData("[true, 1]", true)]
    [InlineData("[]", false)]
    [InlineData("null", false)]
    public void TheSwitchForNewVisualsAcceptsSeveralFormats(string json, bool expected) =>
        Assert.Equal(expected, BoosterDataJsonConverter.ParseUseNewVisual(JToken.Parse(json)));

    [Fact]
    public void AWrittenConfigurationIsReadBack()
    {
        var written = JsonConvert.SerializeObject(new BoostersConfig.Data());
        Assert.Equal(written, JsonConvert.SerializeObject(JsonConvert.DeserializeObject<BoostersConfig.Data>(written)));
        Assert.StartsWith("""{"Boosters":[{"Type":1,"IsActive":false,""", written);
        Assert.EndsWith(""","UseNewVisual":false,"InfiniteMovesData":{"Enable":false,"GiftDurationSeconds":900}}""", written);
    }
}
