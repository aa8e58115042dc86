using DataStorage;
using Engine.Interface;
using Kesh.Extensions;
using Kesh.Services.Ui;
using Look;
using Services;

namespace UI.Components;

/// <summary>
/// Writes the number of a level, such as "Level 47", into the label on the same object or into <see cref="Texts"/>.
/// </summary>
public abstract class LevelNumberLabel : UiComponent
{
    public Text[] Texts { get => field ?? [Get<Text>()!]; init; }

    /// <summary>The key of a text with a placeholder for the number; if empty, the text is "Level {0}".</summary>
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

/// <summary>
/// Shows the number of the level after the one that is chosen on the road map. Without a road map, it shows that of the player's
/// current level. Meant for new screens; the game doesn't use it yet.
/// </summary>
public sealed class CurrentLevelNumberLabelComponent : LevelNumberLabel
{
    /// <summary>Added to the number.</summary>
    public int ModifierValue { get; init; }

    protected override void OnEnabled() =>
        Show((Data.Configs.RoadMap.Enable ? Data.Meta.RoadMapData.ViewLevel + 1 : Data.Meta.CurrentLevel.Value) + ModifierValue);
}

/// <summary>
/// Shows the number of the replayed level or of the player's current level. After a win, the current level is already the next
/// one.
/// </summary>
public sealed class WinScreenLevelNumberLabelComponent : LevelNumberLabel
{
    /// <summary>Added to the number of the player's current level, but not to that of a replayed level.</summary>
    public int ModifierValue { get; init; }

    protected override void OnEnabled() =>
        Show(ServiceLocator.RoadMapService.IsReplayLevel() ? Data.Meta.RoadMapData.ViewLevel : Data.Meta.CurrentLevel.Value + ModifierValue);
}

/// <summary>Shows the number of the level that the play button starts, which is the one chosen on the road map.</summary>
public sealed class PlayButtonLevelTextComponent : LevelNumberLabel, ISubpanelController
{
    public void Init() => ChosenLevel.Follow(SetUp);
    public void DeInit() => ChosenLevel.Leave(SetUp);
    public void SetVisible(bool visible) => Active = visible;

    public void SetUp(int number) => Show(number);
}
