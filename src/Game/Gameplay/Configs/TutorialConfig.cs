using Engine.Assets;
using Gameplay.Tutorials;
using Kesh.Configs;

namespace Gameplay.Configs;

/// <summary>Which tutorial is shown on which level, and when it comes again.</summary>
public sealed class TutorialConfig : ConfigWithJson<TutorialConfig.Data>
{
    /// <summary>The tutorials that there are.</summary>
    public TutorialData[] Tutorials { get; init; } = [];

    public IReadOnlyCollection<TutorRepeatData> RepeatData => Config.RepeatData;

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
        [Names("tutorial")] public string Id { get; init; } = "";
        public int Level { get; init; }
        public bool CanRepeat { get; init; }

        /// <summary>It comes again when the player hasn't zoomed for more levels than this.</summary>
        public int StepRepeat { get; init; }

        /// <summary>It comes again while more arrows than this are on the board.</summary>
        public int ArrowCountRepeat { get; init; }

        public int MaxShowAmount { get; init; }
    }

    /// <param name="FinishAfterShowing">Showing it is enough: the player needn't do what it asks.</param>
    public sealed record TutorialData(string Id, bool FinishAfterShowing, AssetReference<TutorialController> TutorialControllerTemplate);
}
