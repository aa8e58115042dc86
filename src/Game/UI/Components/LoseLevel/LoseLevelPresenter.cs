using Engine;
using Engine.Tasks;
using Kesh.Services.Ui;
using PelkoKitWrapper;
using Services;
using UI.Popups;
using UI.Screens;

namespace UI.Components.LoseLevel;

/// <summary>Shows the screen of a lost level and lets the player choose between continuing it and giving up.</summary>
public sealed class LoseLevelPresenter(LoseLevelScreensFactory factory, UiService uiService, IPelkoKitService pelkoKit)
{
    /// <summary>
    /// Whether the player has to confirm giving up the level. If hearts are enabled, they always do, as they may have none for another
    /// try.
    /// </summary>
    public static bool HasPlayerSomeThinkToLose() =>
        ServiceLocator.Hearts.EnableHearts() || LoseProgressContent.ShowLava() || LoseProgressContent.ShowWinStreak();

    /// <summary>
    /// Shows the screen and returns the player's choice. They may have to confirm giving up: see <see cref="HasPlayerSomeThinkToLose"/>.
    /// </summary>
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
            // A late payment can continue the level while the player is asked whether to give up.
            uiService.Hide(ScreenNames.ConfirmLosingPopup);
            answer.TrySetResult(interaction);
        }
    }

    void TrackAnalytics(LoseLevelData data)
    {
        var extra = ServiceLocator.LevelAnalytics.GetPoolExtraData();
        extra.Add("riruvu_remaining", data.RiruvuLeft);
        pelkoKit.TrackTagEvent("revive_popup_shown", LevelService.GetCurrentLevelData().LevelName, param1: 0, param2: 0, Json.Write(extra), param4: "");
    }
}
