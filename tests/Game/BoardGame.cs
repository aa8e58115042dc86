using DataStorage;
using Driver;
using Engine;
using Engine.Sound;
using Gameplay.Level;
using Gameplay.Level.Dots;
using Gameplay.Level.Revedo;
using Gameplay.Level.Revedo.Boosters;
using Gameplay.Level.Revedo.View;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Kesh.Services;
using Services;
using Services.Input;

namespace GameTests;

/// <summary>Plays single boards, without the sequences that lead from one level to the next.</summary>
sealed class BoardGame : IDisposable
{
    /// <summary>The default number of moves besides one for each arrow.</summary>
    public const int ExtraMoves = 100;

    readonly JsonGameLevelParser _parser;

    /// <param name="language">The player's language, such as "en".</param>
    public BoardGame(int width = 540, int height = 960, string language = "en")
    {
        Driver = new GameDriver(width, height, change: platform => platform with { Languages = [language] }).WithScreens();
        LocalServiceContainer.Register(new PauseService());
        LocalServiceContainer.Register(new TapEffectService());
        Conditions = LocalServiceContainer.Register(new LoseConditionsController());

        var scene = new SceneObject("Scene");
        Dots = scene.Add(new DotsController());
        Features = scene.Add(new LevelFeatureController { Container = scene.Add(new SceneObject("Features")) });
        Board = scene.Add(new VuzuroVoriviveru(scene.Add(new SceneObject("Arrows")), Features));
        Features.VuzuroVoriviveru = Board;
        LevelController = scene.Add(new RiruvuLevelController(Board, Features));
        scene.Add(new HintController(Board));
        scene.Add(new HammerController());
        scene.Add(new GuideLinesController(Board, new("Boosters/GuideLine.prefab")).Object);
        var input = scene.Add(new InputServiceEvents());
        scene.Add(new ArrowInputAssist(input, Board, Dots));
        _parser = new(new LevelFeatureParser(Features), new RiruvuParser(Board), scene.Add(new FieldParser(Dots, new("Board/Dot.prefab"))));
        Driver.App.World.Add(scene);
        LocalServiceContainer.Register(Feedback = new RiruvuCollisionFeedbackService(Data.Configs.Visual, ServiceLocator.Pool));

        var core = Data.Gameplay.Core;
        core.Win += () => Ends.Add("won");
        core.LoseNoMoreMoves += () => Ends.Add("no moves");
        core.LoseNoMoreTime += () => Ends.Add("no time");
        core.LoseNoMoreStars += () => Ends.Add("no stars");
    }

    public GameDriver Driver { get; }
    public VuzuroVoriviveru Board { get; }
    public LevelFeatureController Features { get; }
    public DotsController Dots { get; }
    public RiruvuLevelController LevelController { get; }
    public LoseConditionsController Conditions { get; }
    public RiruvuCollisionFeedbackService Feedback { get; }

    /// <summary>How each level has ended so far, such as "won" or "no moves".</summary>
    public List<string> Ends { get; } = [];

    /// <summary>Starts a level as the game does, replacing the one before.</summary>
    /// <param name="value">The number of moves besides one for each arrow, or the seconds of a level with a time limit.</param>
    public void Play(string drawing, LoseConditionType condition = LoseConditionType.Steps, int value = ExtraMoves)
    {
        Data.Meta.RemainingLevelValue.Value = 0;
        Data.Meta.TimerActive.Value = false;
        Begin(DrawnLevel.Parse(drawing), condition, value);
    }

    /// <summary>Resumes the saved level.</summary>
    public void Resume(LoseConditionType condition = LoseConditionType.Steps, int value = 0) =>
        Begin(SaveUtility.GetLevelDtoFromJson(Data.Meta.SavedLevel.Value)!, condition, value);

    /// <inheritdoc cref="DrawnLevel.Tap"/>
    public void Tap(string letters) => Board.Tap(letters);

    /// <summary>Returns the variants of a sound that are playing, such as 2 for "Block2.wav".</summary>
    public IEnumerable<int> VariantsPlaying(string sound)
    {
        var clips = Driver.App.Catalogue.Load<SoundEffect>($"SoundEffects/{sound}.asset").GetAwaiter().GetResult().Clips.ToList();
        var playing = Driver.App.World.FindAll<SoundSource>().Where(static source => source.IsPlaying);
        return playing.Select(source => 1 + clips.IndexOf(source.Clip!)).Where(static variant => variant > 0);
    }

    public void Dispose() => Driver.Dispose();

    void Begin(LevelDto level, LoseConditionType condition, int value)
    {
        Data.Configs.Levels.InitWithRemote($$"""{"Levels": [{"LevelName": "level-001", "LoseCondition": "{{condition}}", "Value": {{value}}}]}""");
        Board.Clear();
        Features.Clear();
        ServiceLocator.BoosterGuideLines.Clear();
        Conditions.Cleanup();
        _parser.SetLevelDto(level, colorTheme: null);
        _parser.InitializeControllers();
        LevelController.Initialize();
        Data.Meta.LoseCondition.Value = (int)condition;
        Conditions.SetConditions(condition switch
        {
            LoseConditionType.Steps => new LoseConditionSteps(),
            LoseConditionType.Time => new LoseConditionTimer(),
            LoseConditionType.Stars => new LoseConditionStars(),
        });
        Feedback.ActualizeEffects();
        Data.Gameplay.Core.GameMode = GameMode.Game;
        Data.Gameplay.Core.BlockArrowInput = false;
    }
}
