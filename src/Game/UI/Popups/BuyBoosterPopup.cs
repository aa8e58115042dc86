using DataStorage;
using Engine.Assets;
using Engine.Interface;
using Gameplay.Configs;
using Look;

namespace UI.Popups;

/// <summary>Sells boosters of the kind that the player wants to use but has run out of.</summary>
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

/// <summary>
/// Sells boosters that need no demonstration, only a short description. The game has no such booster, so this popup has no
/// template key.
/// </summary>
public sealed class BuyItemPopup : BoosterOfferPopup
{
    readonly Text _description;

    public BuyItemPopup() : this(new Body { Place = Place.TopBar(104) }) { }

    BuyItemPopup(Text description) : base(description) => _description = description;

    public override void Setup(BoosterType type)
    {
        base.Setup(type);
        _description.Key = Data.Configs.Visual.GetItemVisualData(type)!.Description;
    }
}
