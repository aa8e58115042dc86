using DataStorage;
using Engine.Assets;
using Gameplay.Level;
using Kesh.Services.Ui;
using Services;
using Services.InfiniteMovesBooster;

namespace UI.Screens;

/// <summary>Gives infinite moves for some minutes to a player who would otherwise lose the level.</summary>
[Template(ScreenNames.GiftInfiniteMovesScreen)]
public sealed partial class GiftInfiniteMovesScreen : BaseScreen
{
    static int GiftSeconds => Data.Configs.Boosters.GiftDurationSeconds;

    public override void Init()
    {
        _applyButton.Clicked += TakeGift;
        if (Data.Gameplay.CurrentLoseCondition == LoseConditionType.Time)
            _descriptionText.Key = "Gift.TimeDescription";
        ShowGiftTime();
    }

    void ShowGiftTime() =>
        _giftTimeText.Say(InfiniteMovesService.TimeMinutesShort, (int)Math.Ceiling(GiftSeconds / 60f));

    void TakeGift()
    {
        ServiceLocator.InfiniteMovesService.Activate(InfiniteMovesPlaceType.FreePopup, GiftSeconds);
        Close();
    }
}
