using System.Numerics;
using DataStorage;
using Engine.Interface;
using Gameplay.Level;
using Infrastructure.Purchase;
using Kesh.Store.Purchases;
using Look;
using PelkoKitWrapper;
using Ui.Store;
using UI.Components.LoseLevel;

namespace UI.Store.Ui;

/// <summary>A tile for one of the rewards in a pack, with its unit below the amount.</summary>
sealed class RewardTile : UiComponent
{
    public static readonly Vector2 Size = new(176, 146);

    const int SecondsPerMinute = 60;
    const float RowHeight = 56, ScaleWithoutUnit = 2;

    readonly Image _icon = new Icon("moves", 46);
    readonly Text _unit = new Caption { Place = Place.BottomBar(40, 14, sides: 4) };

    public RewardTile(ProductRewardData reward, string productId)
    {
        Place = Place.Centre(Size);
        var panel = new BoosterItemPanel(_icon, new Heading { FontSize = 48 }) { Place = Place.TopBar(RowHeight, 26, sides: 8), With = [new Row { Spacing = 8 }] };
        Add(new OfferTray { Children = [panel, _unit] });

        var type = reward.RewardType.GetRewardType();
        if (type == RewardType.LevelValue)
            ShowLevelValue(panel, reward, productId);
        else
        {
            var divider = type is RewardType.InfinityMoves or RewardType.InfiniteMovesBoosterPack ? SecondsPerMinute : 1;
            // The number alone, as its unit is below it.
            panel.Init(reward, productId, divider, formatReward: "{0}");
            ShowUnit(panel, $"Store.Unit.{type}");
        }
    }

    /// <summary>Shows the unit. A reward without one, such as a bird, takes its place too.</summary>
    void ShowUnit(UiComponent panel, string key)
    {
        if (PelkoKit.hasLocalizedMessage(key))
        {
            _unit.Key = key;
            return;
        }
        panel.Place = Place.Centre(Size.X, RowHeight);
        panel.Transform.LocalScale = new(ScaleWithoutUnit);
    }

    /// <summary>Shows a reward in the unit of the level's lose condition: moves, seconds or stars.</summary>
    void ShowLevelValue(RewardItemPanel panel, ProductRewardData reward, string productId)
    {
        // The list of levels may have changed since the level began.
        var condition = (LoseConditionType)Data.Meta.LoseCondition.Value;
        var amount = Data.Configs.LevelReviveConfig.FromMoves(reward.Amount, condition);
        panel.Init(reward with { Amount = amount }, productId, formatReward: "+{0}");
        _icon.Picture = Pictures.Icon(condition switch { LoseConditionType.Time => "clock", LoseConditionType.Stars => "star", _ => "moves" });
        _unit.Key = ReviveWay.UnitKey(condition, amount);
    }
}
