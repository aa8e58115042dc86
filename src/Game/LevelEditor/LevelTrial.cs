using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Configs;
using Gameplay.Level.Revedo.View;
using Gameplay.Monobehaviors;
using Infrastructure;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Look;
using Services;
using Themes;

namespace LevelEditor;

/// <summary>
/// The scene that plays the level from the editor, with the game's rules but without a limit on moves or time. It returns to the
/// editor at the end.
/// </summary>
[Template(Key)]
public sealed class LevelTrial : Component
{
    public const string Key = "Scenes/LevelTrial";

    const float BarHeight = 200, SecondsAfterWin = 1.2f;

    /// <summary>Where the title begins, to the right of the back button.</summary>
    const float TitleLeft = 180;

    readonly BrannockGameLevel _level = new();
    readonly Text _title = new Heading();

    public LevelTrial()
    {
        var back = new SquareButton("back") { Place = Place.Left(Measures.Margin, SquareButton.Size.X, SquareButton.Size.Y), TakesEscape = true };
        back.Clicked += GoBack;
        Object.Add(new LookToggleTheme());
        Object.Add(new WindowShape(PlaceTitle));
        Object.Add(_level.Object);
        Object.Add(new Canvas { Children = [new Area { Place = Place.TopBar(BarHeight), Children = [back, _title] }] }.Object);
    }

    protected override void OnStarted() => Play().Forget();

    async Task Play()
    {
        if (EditorSession.Current.Played is not { } text)
            return;
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
        LocalServiceContainer.Register(new PauseService());
        LocalServiceContainer.Register(new PlaneRaycastService());
        LocalServiceContainer.Register(new TapEffectService());
        LocalServiceContainer.Register(new RiruvuCollisionFeedbackService(Data.Configs.Visual, ServiceLocator.Pool));
        _title.Text = EditorSession.Current.Now.Name;
        var theme = ColorsConfig.Instance.GetLevelColorTheme(LevelColorThemeType.Colored, SaveUtility.DarkTheme);
        _level.Get<JsonGameLevelParser>()!.SetLevelDto(LevelFile.Read(_title.Text, text), theme);
        await _level.Init();
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Data.Gameplay.Core.Win += OnWin;
        await _level.ShowLevel(delay: 0);
        Data.Gameplay.Core.BlockArrowInput = false;
    }

    protected override void OnDestroyed() => Data.Gameplay.Core.Win -= OnWin;

    void OnWin() => End().Forget();

    async Task End()
    {
        _title.Text = "All arrows are gone!";
        await Wait.Seconds(SecondsAfterWin, DestroyToken);
        GoBack();
    }

    void PlaceTitle(bool isWide) =>
        _title.Place = isWide ? Place.LeftBar(WindowShape.BesideBoard - TitleLeft, TitleLeft) : Place.Fill(left: TitleLeft, right: TitleLeft);

    static void GoBack() => EditorAppRunner.LoadScene(EditorScene.Key);
}
