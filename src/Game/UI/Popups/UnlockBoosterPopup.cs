using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Services;
using Kesh.Services.Ui;
using Look;

namespace UI.Popups;

/// <summary>Introduces a booster that the player has from now on.</summary>
[Template(ScreenNames.UnlockBoosterPopup)]
public sealed class UnlockBoosterPopup : BaseScreen
{
    readonly BoosterIntroduction _introduction = new();
    readonly Button _buttonClose = new PillButton { Key = "Booster.Unlocked", Place = Place.Top(0, PillButton.Large), TakesEscape = true };
    readonly LocaleComponent _titleText;

    public UnlockBoosterPopup()
    {
        var ribbon = new TitleRibbon();
        _titleText = ribbon.Label.Object.Add(new LocaleComponent());
        Add(new PopupWindow { Content = [ribbon], Rows = [_introduction, _buttonClose] });
    }

    public override void Init() => _buttonClose.Clicked += Close;

    public void Setup(BoosterType boosterType)
    {
        _titleText.SetId(Data.Configs.Visual.GetItemVisualData(boosterType)!.Name);
        _introduction.Show(boosterType);
    }

    public override void DeInit()
    {
        _buttonClose.Clicked -= Close;
        base.DeInit();
    }
}
