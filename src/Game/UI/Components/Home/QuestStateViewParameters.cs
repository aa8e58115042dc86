namespace UI.Components.Home;

/// <summary>The state of a quest, as shown by <see cref="QuestPreviewComponent"/>. The game doesn't use it yet.</summary>
public abstract record QuestStateViewParameters(string TitleLabel);

public sealed record QuestStateCompletedViewParameters(string TitleLabel, TimeSpan TimeToAvailableNewQuest) : QuestStateViewParameters(TitleLabel);

/// <param name="Progress">The completed part of the quest, from 0 to 1.</param>
public sealed record QuestStateContinueViewParameters(string TitleLabel, Action OnClickContinuePlay, float Progress) : QuestStateViewParameters(TitleLabel);

public sealed record QuestStateStartNewViewParameters(string TitleLabel, Action OnClickStartNewQuest) : QuestStateViewParameters(TitleLabel);
