using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Gameplay.Configs;
using Look;
using PelkoCombo;
using PelkoKitWrapper;
using Services;
using UI.Components.Boosters;
using UI.SubPanels;

namespace GameTests.UI.Screens;

public class LanguageTests
{
    /// <summary>The share of its size to which a text may shrink.</summary>
    const float MinShare = 0.97f;

    public static TheoryData<string> Languages
    {
        get
        {
            using var game = new GameDriver();
            return [.. game.App.Content.List("texts", ".json").Select(static file => Path.GetFileNameWithoutExtension(file))];
        }
    }

    /// <summary>The size of the smallest text style, with some tolerance. No text may be drawn smaller.</summary>
    static float MinSize => TextStyles.Tag.Size - 0.5f;

    /// <summary>Also saves pictures of all screens in each language to out/languages.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public async Task EveryTextFitsOnEveryScreen(string language)
    {
        using var pictures = new PictureRows();
        var faults = new List<string>();
        foreach (var (index, key) in FilledScreens.Keys().Index())
        {
            using var board = new BoardGame(language: language);
            var screen = await FilledScreens.Open(board, key);
            foreach (var label in screen.FindAll<Label>().Where(static label => label.Text.Length > 0))
                if (label.IsCutOff)
                    faults.Add($"{screen.Name}: no room for \"{label.Text}\" in {label.Rect.Width:0}");
                else if (label.DrawnSize < MathF.Max(MinSize, MinShare * label.FontSize))
                    faults.Add($"{screen.Name}: \"{label.Text}\" shrinks to {label.DrawnSize:0} of {label.FontSize:0} in {label.Rect.Width:0}, it is {label.PreferredSize.X:0} long");
            if (index % 8 == 0)
                pictures.BeginRow();
            using var picture = board.Driver.Shot();
            pictures.Add(picture);
        }
        pictures.Save($"languages/{language}");
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void TutorialAdviceHasAtMostTwoLines(string language)
    {
        using var board = new BoardGame(language: language);
        foreach (var key in Json.Read<Dictionary<string, string>>(board.Driver.App.Content.ReadText("texts/en.json"))!.Keys.Where(static key => key.StartsWith("Tutorial.")))
        {
            var advice = board.Driver.Show(new Advice { Key = key, Place = Place.Top(0, 0, Advice.Height) });
            // The window is 1080 units wide, with a margin of 60 on both sides.
            Assert.True(advice.Rect.Width <= 960 && advice.Rect.Height <= Advice.Height + advice.Label.Style.LineHeight + 1 && !advice.Label.IsCutOff, $"{key}: {advice.Label.Text}");
            Assert.Equal(advice.Label.FontSize, advice.Label.DrawnSize);
        }
    }

    [Theory]
    [MemberData(nameof(Languages))]
    public void ShortMessagesFitBesideTheBoard(string language)
    {
        // In a wide window there is less room than above the board.
        using var board = new BoardGame(960, 540, language);
        var game = board.Driver;
        foreach (var key in game.App.Catalogue.TemplateKeys.Where(static key => key.EndsWith("ComboView.prefab")))
            game.Show(game.App.Catalogue.Build(key).Get<ComboView>()!).DisplayCount(99);
        board.Play("aA");
        Data.Meta.CurrentLevel.Value = 999;
        Data.Meta.RoadMapData.SetCurrentLevel(999);
        foreach (var difficulty in new[] { EDifficultyType.Hard, EDifficultyType.SuperHard })
        {
            Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{"Difficulty": "{{difficulty}}"}]}""");
            Data.Gameplay.CurrentDifficulty = difficulty;
            var panel = game.Show(new TopSubpanel());
            panel.Init();
            panel.SetVisible(true);
        }
        game.Step();
        Assert.Equal([], game.App.World.FindAll<Label>().Where(static label => label.IsCutOff).Select(static label => label.Text));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("ar")]
    public async Task DigitsRunFromLeftToRightInAllLanguages(string language)
    {
        using var board = new BoardGame(language: language);
        var screen = await FilledScreens.Open(board, PelkoWinStreak.Constants.SCREEN_NAME);
        var wheels = screen.FindAll<Wheel>().OrderBy(static wheel => wheel.Transform.Position.X);
        // The screen shows a streak of 1204. Each wheel has the old digit and the new one.
        Assert.Equal("1204", string.Concat(wheels.Select(static wheel => wheel.Object.FindAll<Label>().Last().Text)));
    }

    [Fact]
    public void InArabicTheDescriptionOfABoosterBeginsOnTheRightEachTime()
    {
        using var board = new BoardGame(language: "ar");
        var description = board.Driver.Show(new BoosterDescriptionSubpanel());
        for (var use = 0; use < 2; use++)
        {
            description.SetVisible(false);
            description.SetVisible(true);
            Assert.True(description.Object.Find<Icon>()!.Rect.Middle.X > Display.Width / 2);
        }
    }

    /// <summary>
    /// After the language was changed, an open screen must have the same texts in the same places as a newly opened one.
    /// </summary>
    [Theory]
    [InlineData("de")]
    [InlineData("ar")]
    public async Task AChangeOfTheLanguageUpdatesAllTexts(string language)
    {
        var faults = new List<string>();
        foreach (var key in FilledScreens.Keys())
        {
            string[] changed, expected;
            using (var board = new BoardGame())
            {
                var screen = await FilledScreens.Open(board, key);
                PelkoKit.changeLanguage(language);
                ServiceLocator.Localization.NotifyLocaleChanged();
                board.Driver.Run(1);
                changed = TextsOf(screen);
            }
            using (var board = new BoardGame(language: language))
            {
                var screen = await FilledScreens.Open(board, key);
                board.Driver.Run(1);
                expected = TextsOf(screen);
            }
            faults.AddRange(changed.Except(expected).Select(text => $"{key}: {text}"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        // Leaves out numbers, and the path of the save folder, which can differ between the two games.
        static string[] TextsOf(SceneObject screen)
        {
            var labels = screen.FindAll<Label>().Where(static label => label.Enabled && label.Text.Any(char.IsLetter) && label.Text != App.Current.Platform.SaveFolder);
            return [.. labels.Select(static label => $"{label.Text} at {label.Rect.Middle:0}")];
        }
    }
}
