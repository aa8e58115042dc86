using DataStorage;
using Gameplay.Configs;
using Look;

namespace UI.Components.Boosters;

/// <summary>Shows a booster's icon. Meant for new screens; the game doesn't use it yet.</summary>
public sealed class BoosterImage(BoosterType boosterType) : Icon
{
    protected override void OnEnabled()
    {
        if (Data.Configs.Visual.GetItemVisualData(boosterType) is { } visualData)
            Picture = visualData.Sprite;
    }
}
