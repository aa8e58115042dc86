using DataStorage;
using Engine.Assets;
using Gameplay.Level;
using Kesh.Services.Ui;
using Services;
using Services.InfiniteMovesBooster;

namespace UI.Screens;

/// <summary>Gives the player who has just run out of moves as many as they like, for some minutes.</summary>
[Template(ScreenNames.GiftInfiniteMovesScreen)]
public sealed partial class GiftInfiniteMovesScreen : BaseScreen
{
    static int GiftSeconds => Data.Configs.Boosters.GiftDurationSeconds;

    public override void Init()
    {
        _applyButton.Clicked += OnClickClose;
        if (Data.Gameplay.CurrentLoseCondition == LoseConditionType.Time)
            _descriptionText.Key = "Gift.TimeDescription";
        ShowGiftTime();
    }

    void ShowGiftTime() =>
        _giftTimeText.Say(InfiniteMovesService.TimeMinutesShort, (int)Math.Ceiling(GiftSeconds / 60f));

    void OnClickClose()
    {
        ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.FreePopup, GiftSeconds);
        Close();
    }
}
