using DataStorage;
using Engine;
using Engine.Interface;
using Engine.Tasks;

namespace Gameplay.Tutorials;

/// <summary>
/// Stands on the root of a tutorial's template and takes the player through its parts, one after the other. It is the game's
/// current tutorial until it is through or the level ends, whichever comes first, and then its whole tree goes.
/// </summary>
public sealed class TutorialController : Component, ITutorial
{
    int _tutorilaIndex = -1;
    Tutorial? _activeTutorial;
    string _id = "";

    /// <summary>In the order in which they run.</summary>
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

    /// <summary>Where all that the tutorials show stands.</summary>
    public Canvas Stage
    {
        init => Object.Add(value.Object);
    }

    /// <summary>The lower edge of advice that stands above the board, in canvas units from the window's upper edge.</summary>
    public float AdviceBottom { get; init; }

    /// <summary>The upper edge of advice that stands below the board, from the window's lower edge.</summary>
    public float AdviceTop { get; init; }

    static GameplayCoreData Core => Data.Gameplay.Core;

    /// <param name="id">What the tutorial is remembered by once the player has been through it.</param>
    public void Init(string id)
    {
        _id = id;
        Core.SetTutorial(this);
        Core.OnGameModeChange += OnGameModeChange;
        StartNextTutorial();
    }

    public bool IsGamePlayInputsAvailable() => _activeTutorial?.IsGamePlayInputsAvailable() ?? true;
    public bool IsGameTopPanelAvailable() => _activeTutorial?.IsGameTopPanelAvailable() ?? true;
    public bool IsPauseAvailable() => _activeTutorial?.IsPauseAvailable() ?? true;
    public bool IsGameBoostersPanelAvailable() => true;

    protected override void OnDestroyed()
    {
        Core.OnGameModeChange -= OnGameModeChange;
        if (_activeTutorial is { } tutorial)
            Leave(tutorial);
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
        Leave(tutorial);
        StartNextTutorial();
    }

    void Leave(Tutorial tutorial)
    {
        _activeTutorial = null;
        tutorial.OnComplete -= OnTutorialComplete;
        tutorial.Stop();
    }

    void Finish()
    {
        Core.ClearTutorial();
        TutorialsDataManager.MarkAsCompleted(_id);
        // The tutorial may have ended together with the level.
        if (Core.GameMode == GameMode.Tutorial)
            Core.GameMode = GameMode.Game;
        Object.Destroy();
    }

    /// <summary>Nobody can do any more what the tutorial asks for when its level is over.</summary>
    void OnGameModeChange(GameMode old, GameMode now)
    {
        if (now is not (GameMode.Tutorial or GameMode.Game or GameMode.Revive))
            Object.Destroy();
    }
}
