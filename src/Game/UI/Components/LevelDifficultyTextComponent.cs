using DataStorage;
using Engine.Interface;
using Gameplay.Configs;
using Infrastructure.JsonLevel;
using Look;
using Services;

namespace UI.Components;

/// <summary>
/// Writes the difficulty of a hard level into the label on the same object. For all other levels the label is transparent. Meant
/// for new screens; the game doesn't use it yet.
/// </summary>
public sealed class LevelDifficultyTextComponent : UiComponent
{
    // Indices of colour presets.
    public int HardColor { get; init; } = (int)ColorPreset.Hard;
    public int SuperHardColor { get; init; } = (int)ColorPreset.SuperHard;

    static EDifficultyType Difficulty => LevelService.GetCurrentDifficulty();

    protected override void OnEnabled()
    {
        if (Difficulty != EDifficultyType.Default)
            Get<Text>()!.Key = Data.Configs.DifficultyViewConfig.GetDifficultyKey(Difficulty);
        UpdateColor();
        Data.Gameplay.OnToggleTheme += OnToggleTheme;
    }

    protected override void OnDisabled() => Data.Gameplay.OnToggleTheme -= OnToggleTheme;

    void OnToggleTheme(bool isDark, bool withAnimation) => UpdateColor();

    void UpdateColor() => Get<Label>()!.Color = Difficulty == EDifficultyType.Default
        ? default
        : ColorsConfig.Instance.GetColorByIndexPreset(Difficulty == EDifficultyType.SuperHard ? SuperHardColor : HardColor, SaveUtility.DarkTheme);
}
