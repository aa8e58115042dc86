using Engine.Assets;
using Gameplay.Tutorials;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>The tutorials by level, and when they are repeated.</summary>
public sealed class TutorialConfig : ConfigWithJson<TutorialConfig.Data>
{
    /// <summary>All tutorials of the game, with their templates.</summary>
    public TutorialData[] Tutorials { get; init; } = [];

    public IReadOnlyCollection<TutorRepeatData> RepeatData => Config.RepeatData;

    /// <summary>Whether this level has a tutorial. The game itself doesn't use this.</summary>
    public bool HasTutorialOnLevel(int level) => GetLevelTutorial(level) != null;

    public TutorialData? GetLevelTutorial(int level) =>
        Array.Find(Config.RepeatData, entry => entry.Level == level) is { } entry ? GetLevelTutorial(entry.Id) : null;

    public TutorialData? GetLevelTutorial(string? id) => Array.Find(Tutorials, tutorial => tutorial.Id == id);

    public sealed record Data
    {
        public TutorRepeatData[] RepeatData { get; init; } = [];
    }

    public sealed record TutorRepeatData
    {
        [RefersTo("tutorial")] public string Id { get; init; } = "";
        public int Level { get; init; }

        /// <summary>Whether the tutorial is repeated in all levels that meet its conditions, even those before <see cref="Level"/>.</summary>
        public bool CanRepeat { get; init; }

        /// <summary>The tutorial is repeated if the player hasn't zoomed for more levels than this.</summary>
        public int StepRepeat { get; init; }

        /// <summary>The tutorial is repeated only if more arrows than this are on the board.</summary>
        public int ArrowCountRepeat { get; init; }

        /// <summary>How often the tutorial about zooming can be repeated. Other tutorials have no limit.</summary>
        public int MaxShowAmount { get; init; }
    }

    /// <param name="FinishAfterShowing">Whether showing the tutorial completes it, even if the player doesn't follow it.</param>
    public sealed record TutorialData(string Id, bool FinishAfterShowing, AssetReference<TutorialController> TutorialControllerTemplate);
}
