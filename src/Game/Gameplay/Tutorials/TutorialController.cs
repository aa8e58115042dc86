using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace Gameplay.Tutorials;

/// <summary>
/// Runs the parts of a tutorial one after the other. It is at the root of the tutorial's template, and destroys all of it when
/// the tutorial is complete or the level ends.
/// </summary>
public sealed class TutorialController : Component, ITutorial
{
    /// <summary>The index of the running part in <see cref="Tutorials"/>.</summary>
    int _tutorilaIndex = -1;

    Tutorial? _activeTutorial;
    string _id = "";

    /// <summary>The parts of the tutorial, in the order in which they run.</summary>
    public IReadOnlyList<Tutorial> Tutorials
    {
        get;
        init
        {
            field = value;
            foreach (var tutorial in value)
                Object.Add(tutorial.Object);
        }
    } = [];

    /// <summary>Whether what the tutorial explains is there. If not, the tutorial is skipped, but not stored as completed.</summary>
    public bool CanBegin { get; init; } = true;

    /// <summary>The canvas with everything that the tutorial shows.</summary>
    public Canvas Stage
    {
        init => Object.Add(value.Object);
    }

    /// <summary>
    /// The lower edge of advice above the board, measured from the window's upper edge in canvas units. In a narrow window, the board
    /// keeps below it.
    /// </summary>
    public float AdviceBottom { get; init; }

    /// <summary>
    /// The upper edge of advice below the board, measured from the window's lower edge in canvas units. In a wide window, the board
    /// keeps above it.
    /// </summary>
    public float AdviceTop { get; init; }

    static GameplayCoreData Core => Data.Gameplay.Core;

    /// <param name="id">The id under which the tutorial is stored as completed.</param>
    public void Init(string id)
    {
        _id = id;
        if (!CanBegin)
        {
            Object.Destroy();
            return;
        }
        Core.SetTutorial(this);
        Core.OnGameModeChange += OnGameModeChange;
        StartNextTutorial();
    }

    public bool IsGamePlayInputsAvailable() => _activeTutorial?.IsGamePlayInputsAvailable() ?? true;
    public bool IsGameTopPanelAvailable() => _activeTutorial?.IsGameTopPanelAvailable() ?? true;
    public bool IsPauseAvailable() => _activeTutorial?.IsPauseAvailable() ?? true;

    /// <summary>Returns true whatever the current step says, as the game screen decides when the boosters are visible.</summary>
    public bool IsGameBoostersPanelAvailable() => true;

    protected override void OnDestroyed()
    {
        Core.OnGameModeChange -= OnGameModeChange;
        if (_activeTutorial is { } tutorial)
            StopTutorial(tutorial);
        if (Core.Tutorial == this)
            Core.ClearTutorial();
    }

    void StartNextTutorial()
    {
        if (++_tutorilaIndex == Tutorials.Count)
        {
            Finish();
            return;
        }
        _activeTutorial = Tutorials[_tutorilaIndex];
        _activeTutorial.OnComplete += OnTutorialComplete;
        _activeTutorial.StartTutorial(this).Forget();
    }

    void OnTutorialComplete(Tutorial tutorial)
    {
        if (tutorial != _activeTutorial)
            return;
        StopTutorial(tutorial);
        StartNextTutorial();
    }

    void StopTutorial(Tutorial tutorial)
    {
        _activeTutorial = null;
        tutorial.OnComplete -= OnTutorialComplete;
        tutorial.Stop();
    }

    void Finish()
    {
        Core.ClearTutorial();
        TutorialsDataManager.MarkAsCompleted(_id);
        // The mode has already changed if the tutorial ended together with the level.
        if (Core.GameMode == GameMode.Tutorial)
            Core.GameMode = GameMode.Game;
        Object.Destroy();
    }

    /// <summary>Ends the tutorial when its level is over.</summary>
    void OnGameModeChange(GameMode old, GameMode now)
    {
        if (now is not (GameMode.Tutorial or GameMode.Game or GameMode.Revive))
            Object.Destroy();
    }
}
