using DataStorage;
using Driver;
using Engine;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Monobehaviors;
using Infrastructure;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Services;
using SkiaSharp;
using Start;

namespace LevelMaker;

/// <summary>Draws levels with the game's own code, for people to look at.</summary>
sealed class Gallery : IDisposable
{
    const int Columns = 5, OnSheet = 10;
    const float SecondsToAppear = 1;

    /// <summary>The part of a window of the usual size that the panels leave free, in pixels.</summary>
    static readonly SKRectI Board = new(0, 161, 540, 806);

    readonly GameDriver _game = new();
    readonly BrannockGameLevel _level;

    Gallery(bool isDark)
    {
        Log.Lowest = LogLevel.Error;
        _game.WithServices();
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Kesh.Services.Pool());
        SaveUtility.DarkTheme = isDark;
        // Adds a booster, as the board would otherwise also take the place of the booster panel.
        Data.Boosters.Data.Add(new() { Type = BoosterType.Hint, Visible = true });
        _game.App.World.Add(new LookToggleTheme());
        _level = _game.App.World.Add(new BrannockGameLevel());
    }

    /// <summary>Saves pictures of the levels to out/levels, ten on each sheet, in both themes.</summary>
    public static void Draw(IEnumerable<(PlannedLevel Plan, LevelDto Level)> levels)
    {
        foreach (var isDark in (bool[])[true, false])
        {
            using var gallery = new Gallery(isDark);
            foreach (var sheet in levels.Chunk(OnSheet))
                gallery.Draw(sheet, $"levels/{sheet[0].Plan.Name} {(isDark ? "dark" : "light")}");
        }
    }

    public void Dispose() => _game.Dispose();

    void Draw((PlannedLevel Plan, LevelDto Level)[] levels, string name)
    {
        using var sheet = new PictureRows();
        foreach (var row in levels.Chunk(Columns))
        {
            sheet.BeginRow();
            foreach (var (plan, level) in row)
                sheet.Add(Picture(plan, level));
        }
        sheet.Save(name);
    }

    SKBitmap Picture(PlannedLevel plan, LevelDto level)
    {
        ServiceLocator.VuzuroVoriviveru.Clear();
        ServiceLocator.LevelFeatureController.Clear();
        _level.Get<JsonGameLevelParser>()!.SetLevelDto(level, ColorsConfig.Instance.GetLevelColorTheme(plan.Colours, SaveUtility.DarkTheme));
        _level.Init().Forget();
        Data.Gameplay.Core.GameMode = GameMode.Game;
        _level.ShowLevel(delay: 0).Forget();
        _game.Run(SecondsToAppear);
        using var window = _game.Shot();
        var board = new SKBitmap(Board.Width, Board.Height);
        window.ExtractSubset(board, Board);
        return board;
    }
}
