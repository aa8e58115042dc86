namespace UI.Components.Home;

/// <summary>How a quest stands, for <see cref="QuestPreviewComponent"/>.</summary>
public abstract record QuestStateViewParameters(string TitleLabel);

public sealed record QuestStateCompletedViewParameters(string TitleLabel, TimeSpan TimeToAvailableNewQuest) : QuestStateViewParameters(TitleLabel);

/// <param name="Progress">From 0 to 1.</param>
public sealed record QuestStateContinueViewParameters(string TitleLabel, Action OnClickContinuePlay, float Progress) : QuestStateViewParameters(TitleLabel);

public sealed record QuestStateStartNewViewParameters(string TitleLabel, Action OnClickStartNewQuest) : QuestStateViewParameters(TitleLabel);
