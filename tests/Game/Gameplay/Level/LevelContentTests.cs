using Driver;
using Infrastructure.JsonLevel;
using LevelMaker;

namespace GameTests;

public sealed class LevelContentTests : IDisposable
{
    readonly GameDriver _game = new GameDriver().WithData();

    string Project => _game.SaveFolder;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void OnlyGeneratedBoardsAreGeneratedAgain()
    {
        foreach (var folder in (string[])["content/levels", "content/config", "tools/levels"])
            Directory.CreateDirectory(Path.Combine(Project, folder));
        PlannedLevel generated = Plan("level-1"), edited = Plan("level-2"), drawn = Plan("level-3") with { IsMadeByHand = true };
        new LevelContent(Project).Write([Make(generated), Make(edited), Make(drawn)], []);
        Assert.False(File.Exists(FileOf(drawn)));

        File.WriteAllText(FileOf(generated), File.ReadAllText(FileOf(generated)).ReplaceLineEndings("\r\n"));
        File.WriteAllText(FileOf(edited), "edited");
        File.WriteAllText(FileOf(drawn), "drawn");
        var added = Plan("level-4");
        File.WriteAllText(FileOf(added), "made in the editor");
        var content = new LevelContent(Project);
        Assert.Equal([edited, added], ((PlannedLevel[])[generated, edited, drawn, added, Plan("level-5")]).Where(content.IsChangedByHand));
    }

    [Fact]
    public void AMissingBoardIsReportedWithItsLine()
    {
        var error = Assert.Throws<InvalidDataException>(() => new LevelContent(Project).Read(Plan("levle-1") with { IsMadeByHand = true }));
        Assert.Equal("campaign.txt, line 7: there is no content/levels/levle-1.json", error.Message);
    }

    [Fact]
    public void ABoardThatCanNotBeWonIsReportedWithItsLine()
    {
        Directory.CreateDirectory(Path.Combine(Project, "content/levels"));
        var plan = Plan("level-1") with { IsMadeByHand = true };
        File.WriteAllText(FileOf(plan), """{"XSize": 4, "YSize": 1, "Revedo": [{"Indices": [1, 0]}, {"Indices": [2, 3]}]}""");
        var error = Assert.Throws<InvalidDataException>(() => new LevelContent(Project).ReadSolvable(plan));
        Assert.StartsWith("campaign.txt, line 7: not all arrows of level-1 can leave", error.Message);
    }

    static PlannedLevel Plan(string name) => new(name, Kind.Plain, "2x2", Shape.Rectangle(new(2, 2)), "campaign.txt, line 7");

    static MadeLevel Make(PlannedLevel plan) => new(plan, new() { XSize = 2, YSize = 2, Revedo = [new ArrowDto { Indices = [0, 1] }, new ArrowDto { Indices = [2, 3] }] });

    string FileOf(PlannedLevel plan) => Path.Combine(Project, "content", "levels", $"{plan.Name}.json");
}
