using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Gameplay.Configs;
using Kesh.Services;
using Look;

namespace UI.Popups;

/// <summary>Opens when the player wants to use a booster and has none.</summary>
[Template(ScreenNames.BuyBoosterPopup)]
public sealed class BuyBoosterPopup : BoosterOfferPopup
{
    readonly BoosterIntroduction _introduction;

    public BuyBoosterPopup() : this(new()) { }

    BuyBoosterPopup(BoosterIntroduction introduction) : base(introduction) => _introduction = introduction;

    public override void Setup(BoosterType type)
    {
        base.Setup(type);
        _introduction.Show(type);
    }
}

/// <summary>The same in a few words. Nobody opens it yet.</summary>
public sealed class BuyItemPopup : BoosterOfferPopup
{
    readonly LocaleComponent _descriptionText;

    public BuyItemPopup() : this(new()) { }

    BuyItemPopup(LocaleComponent description) : base(new Body { Place = Place.TopBar(104), With = [description] }) => _descriptionText = description;

    public override void Setup(BoosterType type)
    {
        base.Setup(type);
        _descriptionText.SetId(Data.Configs.Visual.GetItemVisualData(type)!.Description);
    }
}
