using Driver;
using Engine;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;

namespace GameTests;

/// <summary>Tests the files of levels. <see cref="DrawnLevel"/> explains the drawings.</summary>
public class LevelFileTests
{
    [Theory]
    [InlineData("", "it is empty")]
    [InlineData("{XSize", "Unexpected end")]
    [InlineData("""{"XSize": "wide"}""", "wide")]
    [InlineData("""{"Revedo": [{"Indices": [0, 1]}]}""", "its board has 0 x 0 cells")]
    [InlineData("""{"XSize": 1000, "YSize": 1000, "Revedo": [{"Indices": [0, 1]}]}""", "its board has 1000 x 1000 cells")]
    [InlineData("""{"XSize": 65536, "YSize": 65536, "Revedo": [{"Indices": [0, 1]}]}""", "its board has 65536 x 65536 cells")]
    [InlineData("""{"XSize": 3, "YSize": 2}""", "it has no arrows")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": []}, {}]}""", "it has no arrows")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [null]}""", "one of its lists has an empty entry")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [0, 1]}, {"Indices": [4]}]}""", "arrow 1 has only one cell")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [5, 6]}]}""", "arrow 0 lies outside of the board")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [0, -1]}]}""", "arrow 0 lies outside of the board")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [2, 3]}]}""", "arrow 0 is torn")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [0, 1]}, {"Indices": [4, 1]}]}""", "arrow 1 lies on (1, 0), where another one is")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [0, 1]}], "LevelFeatureData": [{"Index": 6, "FeatureType": 2}]}""", "feature 0 lies outside of the board")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [0, 1]}], "LevelFeatureData": [{"Index": 5, "FeatureType": 1}]}""", "feature 0 has no data")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [0, 1]}], "LevelFeatureData": [{"Index": 5, "FeatureType": 1, "FeatureData": {"Value": 2, "CurrentValue": 3}}]}""", "feature 0 is a block that takes 3 of 2 arrows")]
    [InlineData("""{"XSize": 3, "YSize": 2, "Revedo": [{"Indices": [0, 1]}], "LevelFeatureData": [{"Index": 5, "FeatureType": 3, "FeatureData": {"RotationType": 45}}]}""", "feature 0 is a pipe that is turned by 45 degrees")]
    public void ALevelThatCantBePlayedIsRefused(string json, string reason)
    {
        var error = Assert.Throws<InvalidDataException>(() => LevelFile.Read("duck", json));
        Assert.StartsWith("Level \"duck\" can't be played: ", error.Message);
        Assert.Contains(reason, error.Message);
    }

    [Fact]
    public void AllLevelsOfTheGameCanBePlayed()
    {
        using var game = new GameDriver();
        GameAssets.Register(game.App.Catalogue);
        var names = game.App.Content.List("levels", ".json").Select(Path.GetFileNameWithoutExtension).ToArray();
        Assert.NotEmpty(names);
        foreach (var name in names)
            LevelFile.Read(name!, game.App.Catalogue.Load<SceneObject>(name!).Result!.Get<JsonGameLevelData>()!.jsonString);
    }

    [Theory]
    [InlineData(true, """
        ┌.┐a
        ...a
        └.┘A
        """)]
    [InlineData(false, """
        ┌.┐a
        ...a
        └.└A
        """)]
    public void ARingOfPipesIsRejected(bool isRing, string drawing)
    {
        var error = Record.Exception(() => LevelFile.Read("rings", SaveUtility.GetJsonFromLevelDto(DrawnLevel.Parse(drawing))));
        Assert.Equal(isRing, error?.Message.Contains("its pipes make a ring through") == true);
    }

    [Fact]
    public void TheFormatIsFixed()
    {
        const string Json = """{"XSize":3,"YSize":2,"Revedo":[{"Indices":[5,4,3],"color":"FF7F00FF","colorType":1,"colorIndex":4,"isCollected":true,"isClicked":false}],"ArrowPartData":[{"point":{"x":2,"y":1},"colorType":1,"colorIndex":3}],"LevelFeatureData":[{"Index":0,"FeatureType":3,"FeatureData":{"RotationType":180}},{"Index":1,"FeatureType":2,"FeatureData":null}]}""";
        Assert.Equal(Json, SaveUtility.GetJsonFromLevelDto(LevelFile.Read("", Json)));
    }

    [Theory]
    [InlineData("F00", "FF0000FF")]
    [InlineData("f008", "FF000088")]
    [InlineData("FF0000", "FF0000FF")]
    [InlineData("FF000080", "FF000080")]
    [InlineData("#FF0000", "00000000")]
    [InlineData("FF00", "FFFF0000")]
    [InlineData("FF000", "00000000")]
    [InlineData("red", "00000000")]
    [InlineData(null, "00000000")]
    public void AColourIsReadInShortAndLongForms(string? text, string expected) => Assert.Equal(expected, new ArrowDto { color = text }.GetColor().ToHex());

    [Fact]
    public void AMirroredLevelMirrorsItsFeatures()
    {
        var level = DrawnLevel.Parse("""
            Aa┐
            2.*
            """);
        var mirrored = DrawnLevel.Parse("""
            *.2
            └aA
            """);
        level.ArrowPartData.Add(new() { point = new(0, 1), colorIndex = 7 });
        mirrored.ArrowPartData.Add(new() { point = new(2, 0), colorIndex = 7 });
        SaveUtility.FlipLevelDto(level, new(FlipHorizontal: true, FlipVertical: true));
        level.LevelFeatureData.Sort((a, b) => a.Index - b.Index);
        Assert.Equal(SaveUtility.GetJsonFromLevelDto(mirrored), SaveUtility.GetJsonFromLevelDto(level));
    }

    [Theory]
    [InlineData("┐", "┌", "┘")]
    [InlineData("┌", "┐", "└")]
    [InlineData("└", "┘", "┌")]
    [InlineData("┘", "└", "┐")]
    public void AMirroredPipeIsTurned(string pipe, string horizontally, string vertically)
    {
        static PipeFeatureData Read(string drawing) => DrawnLevel.Parse(drawing).LevelFeatureData[0].ParseData<PipeFeatureData>();
        Assert.Equal(Read(horizontally).RotationType, Read(pipe).Flip(horizontal: true, vertical: false).RotationType);
        Assert.Equal(Read(vertically).RotationType, Read(pipe).Flip(horizontal: false, vertical: true).RotationType);
    }
}
