using DataStorage;
using Engine.Interface;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Look;
using Services;

namespace UI.Components;

/// <summary>Writes the number of a level, "Level 47", into the label on the same object, or into others.</summary>
public abstract class LevelNumberLabel : UiComponent
{
    public Text[] Texts { get => field ?? [Get<Text>()!]; init; }

    /// <summary>A text with a place for the number; without one it is "Level {0}".</summary>
    public string Key { get; init; } = "";

    private protected void Show(int number)
    {
        foreach (var text in Texts)
        {
            if (Key.Length > 0)
                text.Say(Key, number);
            else
                text.Text = $"Level {number.Grouped()}";
        }
    }
}

/// <summary>The level that comes next.</summary>
public sealed class CurrentLevelNumberLabelComponent : LevelNumberLabel
{
    /// <summary>Added to the number.</summary>
    public int ModifierValue { get; init; }

    protected override void OnEnabled() =>
        Show((Data.Configs.RoadMap.Enable ? Data.Meta.RoadMapData.ViewLevel + 1 : Data.Meta.CurrentLevel.Value) + ModifierValue);
}

/// <summary>The level in play, be it the player's own or an old one again. Once their own is won, it counts one more.</summary>
public sealed class WinScreenLevelNumberLabelComponent : LevelNumberLabel
{
    /// <summary>Added to the player's own level.</summary>
    public int ModifierValue { get; init; }

    protected override void OnEnabled() =>
        Show(ServiceLocator.RoadMapService.IsReplayLevel() ? Data.Meta.RoadMapData.ViewLevel : Data.Meta.CurrentLevel.Value + ModifierValue);
}

/// <summary>The level that the play button leads to. It follows the player's choice on the road map.</summary>
public sealed class PlayButtonLevelTextComponent : LevelNumberLabel, ISubpanelController
{
    public void Init() => ChosenLevel.Follow(SetUp);
    public void DeInit() => ChosenLevel.Leave(SetUp);
    public void SetVisible(bool visible) => Active = visible;

    public void SetUp(int number) => Show(number);
}
