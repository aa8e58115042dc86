using Engine;
using Engine.Tasks;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;
using UI.Popups;
using UI.Screens;

namespace UI.Components.LoseLevel;

/// <summary>Settles with the player how a lost level ends.</summary>
public sealed class LoseLevelPresenter(LoseLevelScreensFactory factory, UiService uiService, IPelkoKitService pelkoKit)
{
    /// <summary>Whether it would cost the player anything to give up the level now.</summary>
    public static bool HasPlayerSomeThinkToLose() =>
        LoseProgressContent.ShowHearts() || LoseProgressContent.ShowLava() || LoseProgressContent.ShowWinStreak();

    /// <summary>Ends with the player's answer. When giving up costs them something, they are asked once more.</summary>
    public async Task<LoseScreenInteractionData> ShowView(LoseLevelData data)
    {
        var answer = new Completion<LoseScreenInteractionData>();
        var screen = await factory.Create(data.ConditionType);
        screen.Init(data);
        TrackAnalytics(data);
        screen.Interacted += OnInteracted;
        return await answer.Task;

        void OnInteracted(LoseScreenInteractionData interaction) => Accept(interaction).Forget();

        async Task Accept(LoseScreenInteractionData interaction)
        {
            var givesUp = interaction.Interaction == LoseScreenActionType.CloseScreenClicked;
            if (givesUp && HasPlayerSomeThinkToLose() && !await uiService.ConfirmAsync(ScreenNames.ConfirmLosingPopup))
                return;
            screen.Interacted -= OnInteracted;
            factory.Close(screen);
            answer.TrySetResult(interaction);
        }
    }

    void TrackAnalytics(LoseLevelData data)
    {
        var extra = ServiceLocator.LevelAnalytics.GetPoolExtraData();
        extra.Add("riruvu_remaining", data.RiruvuLeft);
        pelkoKit.TrackTagEvent("revive_popup_shown", LevelService.GetCurrentLevelData().LevelName, 0, 0, Json.Write(extra), "");
    }
}
