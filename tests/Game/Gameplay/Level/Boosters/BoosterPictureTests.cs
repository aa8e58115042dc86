using DataStorage;
using Driver;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo.Boosters;
using Infrastructure;
using Infrastructure.JsonLevel;
using Look;
using Services;
using UI;
using UI.Components.Boosters;
using UI.Popups;

namespace GameTests.Gameplay.Level.Boosters;

/// <summary>Saves pictures of each booster in use to out/boosters, for people to look at.</summary>
public class BoosterPictureTests
{
    const string Drawing = """
        acccccCeeeee
        affffffEjjjH
        af.Iiiiiikjh
        aflllllllkjh
        afmmmmmmlkjh
        afMNnnn.Lkjh
        afFwwwwwwKjh
        ADvvyyyYwwjh
        Bdvxxxxxxwjh
        bdvXUuuuuWjh
        bdvvVsssuuJh
        bdssss.ssssh
        bdStqqqppppp
        bdTtqRqqqqqP
        bdgQqrrroooO
        bbgggggggggG
        """;

    [Theory]
    [InlineData("dark")]
    [InlineData("light")]
    public void EachBoosterIsVisibleInUse(string theme)
    {
        using var errors = new LogRecorder(LogLevel.Error);
        using var game = new BoardGame(1080, 1920);
        using var pictures = new PictureRows();
        SaveUtility.DarkTheme = theme == "dark";
        Theme.Set(SaveUtility.DarkTheme);
        var level = game.Driver.App.World.Add(new BrannockGameLevel());

        Build();
        ServiceLocator.BoosterHint.ShowNext();
        Shoot("hint", 0.3f, 0.3f);

        Build();
        ServiceLocator.BoosterGuideLines.Switch();
        Shoot("guidelines", 0.1f, 0.5f);
        ServiceLocator.BoosterGuideLines.Clear();

        Build();
        // The hammer waits for the tap on an arrow, which comes below.
        new HammerBoosterController().TryUse(default).SuccessTask.Forget();
        // The arrow with this letter in the drawing: the arrows are in alphabetical order.
        var arrow = ServiceLocator.VuzuroVoriviveru.Revedo['W' - 'A'];
        ServiceLocator.BoosterHammer!.SetArrowClicked(arrow, ServiceLocator.DotsController.CellToWorldCenter(arrow.Tiles[5]));
        Shoot("hammer", 0.15f, 0.25f, 0.12f, 0.12f, 0.08f, 0.15f, 0.4f);

        Build();
        Data.Boosters.SetBoosters(BoosterType.Hint, 3);
        var bar = new BoosterSubpanel();
        ServiceLocator.UI.Canvas.Add(bar);
        bar.Init();
        // The bar needs a controller for each button, but no button is pressed here.
        bar.SetupBoosters(Data.Configs.Boosters.Items, _ => new GuidelinesBoosterController());
        bar.SetVisible(true);
        game.Driver.Run(0.3f);
        var magnet = new MagnetBoosterController();
        magnet.TryUse(default).UsingTask.Forget();
        Shoot("magnet", 0.15f, 0.25f, 0.2f, 0.15f, 0.13f, 0.12f, 0.4f);

        pictures.Save($"boosters/{theme}");
        Assert.Empty(errors.Lines);

        void Build()
        {
            ServiceLocator.VuzuroVoriviveru.Clear();
            level.Get<JsonGameLevelParser>()!.SetLevelDto(DrawnLevel.Parse(Drawing), colorTheme: null);
            level.Init();
            level.ShowLevel(delay: 0);
            game.Driver.Run(1);
        }

        // Takes a picture after each of these pauses, in seconds.
        void Shoot(string name, params float[] pauses)
        {
            pictures.BeginRow();
            byte[] before = [];
            foreach (var (index, pause) in pauses.Index())
            {
                game.Driver.Run(pause);
                using var picture = game.Driver.Shot();
                Assert.False(picture.Bytes.SequenceEqual(before), $"Nothing moves after {name} {index}");
                before = picture.Bytes;
                pictures.Add(picture);
                picture.Save($"boosters/{theme}/{name} {index + 1}");
            }
        }
    }

    [Theory]
    [InlineData("dark")]
    [InlineData("light")]
    public async Task EachBoosterIsDemonstratedWhereItIsSold(string theme)
    {
        using var errors = new LogRecorder(LogLevel.Error);
        using var game = new GameDriver(1080, 1920).WithScreens();
        using var pictures = new PictureRows();
        SaveUtility.DarkTheme = theme == "dark";
        Theme.Set(SaveUtility.DarkTheme);
        Data.Meta.GoldAmount.Value = 1000;
        game.App.World.Add(new Canvas { SortingOrder = -1, Children = [new Ground()] });
        foreach (var booster in Data.Configs.Boosters.Items)
        {
            var popup = await ServiceLocator.UI.Show<BuyBoosterPopup>(ScreenNames.BuyBoosterPopup);
            popup.Setup(booster.Type);
            pictures.BeginRow();
            var (before, changes) = (Array.Empty<byte>(), 0);
            for (var moment = 0; moment < 8; moment++)
            {
                game.Run(0.45f);
                using var picture = game.Shot();
                pictures.Add(picture);
                changes += picture.Bytes.SequenceEqual(before) ? 0 : 1;
                before = picture.Bytes;
                if (moment == 1)
                    picture.Save($"boosters/{theme}/popup {booster.Type}");
            }
            // The demonstration has pauses, so not all pictures differ.
            Assert.True(changes >= 4, $"The demonstration of {booster.Type} stands still");
            popup.Close();
            game.Run(0.5f);
        }
        pictures.Save($"boosters/popups {theme}");
        Assert.Empty(errors.Lines);
    }

    [Fact]
    public void TheNewVisualStyleChangesBoostersWhereverTheyAreShown()
    {
        using var game = new GameDriver().WithScreens();
        Data.Configs.Boosters.InitWithRemote("""{"Boosters": [], "UseNewVisual": true}""");
        var visuals = Data.Configs.Visual;
        AssetReference[] templates = [visuals.HammerVisualData.Hammer, visuals.MagnetVisualData.ViewTemplate, .. visuals.ItemVisualData.Select(static item => item.ViewTemplate)];
        foreach (var template in templates)
            game.App.Catalogue.Make(template.Key);
        game.Step();
        Picture?[] shown =
        [
            .. game.App.World.FindAll<SpriteRenderer>(inactiveToo: true).Select(static sprite => sprite.Picture),
            .. game.App.World.FindAll<Image>(inactiveToo: true).Select(static image => image.Picture),
            .. ((string[])["hints", "hammers", "magnets"]).Select(Data.Configs.StoreVisual.GetIcon),
        ];
        string[] icons = ["hint", "hammer", "magnet"];
        Assert.Empty(shown.Intersect(icons.Select(Pictures.Icon)));
        Assert.Empty(icons.Select(static icon => Pictures.Icon($"new/{icon}")).Except(shown));
    }
}
