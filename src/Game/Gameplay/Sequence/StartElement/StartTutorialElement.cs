using DataStorage;
using Engine;
using Gameplay.Configs;
using Gameplay.Tutorials;
using Kesh.Infrastructure.Sequence;
using Services;

namespace Gameplay.Sequence.StartElement;

/// <summary>
/// Starts the tutorial of the player's newest level, even if they replay an earlier one, or repeats a tutorial that they need again.
/// </summary>
public sealed class StartTutorialElement : InstantElement
{
    static TutorialConfig Config => Data.Configs.Tutorial;
    static int Level => Data.Meta.CurrentLevel.Value;

    protected override void Run(Dictionary<string, object?> context)
    {
        if (Data.Debug.DisableTutorial.Value)
            return;
        if (Config.GetLevelTutorial(Level) is { } tutorial && !TutorialsDataManager.IsCompleted(tutorial.Id))
        {
            Begin(tutorial);
        }
        else if (Config.RepeatData.FirstOrDefault(IsNeededAgain) is { } repeated && Config.GetLevelTutorial(id: repeated.Id) is { } again)
        {
            TutorialsDataManager.AppendCountShow(again.Id);
            Begin(again);
        }
    }

    /// <summary>
    /// Returns whether to repeat the tutorial: the player hasn't zoomed for some levels, and this board has many arrows.
    /// </summary>
    static bool IsNeededAgain(TutorialConfig.TutorRepeatData repeated) =>
        repeated.CanRepeat
        && repeated.StepRepeat < Level - Data.Meta.UseZoomLastLevel.Value
        && repeated.ArrowCountRepeat < ServiceLocator.VuzuroVoriviveru.RiruvuLeft
        && TutorialsDataManager.GetCountShow(repeated.Id) < repeated.MaxShowAmount;

    static void Begin(TutorialConfig.TutorialData tutorial)
    {
        if (tutorial.FinishAfterShowing)
            TutorialsDataManager.MarkAsCompleted(tutorial.Id);
        var controller = App.Current.Catalogue.Make<TutorialController>(tutorial.TutorialControllerTemplate.Key);
        controller.Init(tutorial.Id);
        // A tutorial that can't begin, or has no parts, has already ended, so the game stays in its normal mode.
        if (Data.Gameplay.Core.Tutorial == controller)
            Data.Gameplay.Core.GameMode = GameMode.Tutorial;
    }
}
