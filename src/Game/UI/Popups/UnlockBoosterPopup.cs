using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Services.Ui;
using Look;

namespace UI.Popups;

/// <summary>Introduces a booster that the player has just unlocked.</summary>
[Template(ScreenNames.UnlockBoosterPopup)]
public sealed class UnlockBoosterPopup : BaseScreen
{
    readonly BoosterIntroduction _introduction = new();
    readonly Button _buttonClose = new PillButton { Key = "Booster.Unlocked", Place = Place.Top(0, PillButton.Large), TakesEscape = true, TakesEnter = true };
    readonly TitleRibbon _title = new();

    public UnlockBoosterPopup() => Add(new PopupWindow { Content = [_title], Rows = [_introduction, _buttonClose] });

    public override void Init() => _buttonClose.Clicked += Close;

    public void Setup(BoosterType boosterType)
    {
        _title.Key = Data.Configs.Visual.GetItemVisualData(boosterType)!.Name;
        _introduction.Show(boosterType);
    }
}
