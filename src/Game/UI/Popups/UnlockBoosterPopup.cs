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
    const float Top = 140, ButtonFromIntroduction = 28;

    readonly BoosterIntroduction _introduction = new() { Place = Place.TopBar(BoosterIntroduction.Height, Top, sides: Popup.Padding) };
    readonly Button _buttonClose = new PillButton { Key = "Booster.Unlocked", Place = Place.Bottom(Popup.Padding, PillButton.Large), TakesEscape = true };
    readonly LocaleComponent _titleText;

    public UnlockBoosterPopup()
    {
        var ribbon = new TitleRibbon();
        _titleText = ribbon.Label.Object.Add(new LocaleComponent());
        Add(new PopupWindow(Top + BoosterIntroduction.Height + ButtonFromIntroduction + PillButton.Large.Y + Popup.Padding)
        {
            Content = [ribbon, _introduction, _buttonClose],
        });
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
