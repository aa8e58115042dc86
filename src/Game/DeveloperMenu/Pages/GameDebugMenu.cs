using System.Text.RegularExpressions;
using DataStorage;
using DynamicDebugMenu.Elements;
using Engine;
using Engine.Interface;
using Gameplay.Level;
using Infrastructure.Loading;
using Kesh.Services;
using Kesh.Services.DebugTools;
using LavaQuestEvent;
using LevelEditor;
using Look;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;
using Services;
using Services.DebugTools.Submenu;
using Services.EventsScheduler;

namespace Tools.Debug;

/// <summary>
/// The first page of the developers' menu. It sets the level, the language and the speed, ends a level, and opens the other
/// pages.
/// </summary>
public static partial class GameDebugMenu
{
    const float MaxSpeed = 5;

    /// <summary>The index of the current level when the menu was opened.</summary>
    static int _level;

    /// <summary>The names of all levels, in the order of the numbers in them.</summary>
    static string[] _levelNames = [];

    /// <summary>The position of the selected level in <see cref="_levelNames"/>, counted from 1.</summary>
    static int _selectedLevelIndex;

    public static void Create(DDMContext context)
    {
        _level = Data.Meta.CurrentLevelIndex.Value;
        DDMHoldButton.Create(context, "Reset Progress", () => ResetProgress(context));
        CreateWinAndLose(context);
        CreateSwitches(context);
        Submenu.AddSeparator(context);
        CreateGoByNumber(context);
        Submenu.AddSeparator(context);
        CreateGoByList(context);
        CreateLanguage(context);
        CreateSubmenus(context);
        DDMButton.Create(context, "Reload Config", () =>
        {
            ConfigUpdate.Run(ConfigUpdate.FindFolder());
            context.Main.ShowConsole();
        });
        DDMButton.Create(context, "Level Editor", EditorGame.Open);
        DefaultDebugMenu.CreateShortMenuFooter(context);
        // Despite the label, 0 gives the normal speed, as a time scale of 0 would stop the game.
        DDMSlider.Create(context, "Animation speed (0=fast)", Time.Scale, min: 0, MaxSpeed, step: 1, static speed => Time.Scale = speed == 0 ? 1 : speed);
    }

    public static void ResetProgress(DDMContext context)
    {
        Launch.ResetProgress();
        context.Main.CloseMenu();
    }

    static void CreateWinAndLose(DDMContext context)
    {
        var win = DDMButton.Create(context, "Win", () =>
        {
            context.Main.CloseMenu();
            Data.Gameplay.Core.OnWin();
        });
        var lose = DDMButton.Create(context, "Lose", () =>
        {
            context.Main.CloseMenu();
            Lose((LoseConditionType)Data.Meta.LoseCondition.Value);
        });
        (win.Style, lose.Style) = (ColorStyleType.Green, ColorStyleType.Hard);
        win.UseWhile(static () => Whereabouts.IsPlaying);
        lose.UseWhile(static () => Whereabouts.IsPlaying);
    }

    static void Lose(LoseConditionType condition)
    {
        switch (condition)
        {
            case LoseConditionType.Steps:
                Data.Gameplay.Core.OnLoseNoMoves();
                break;
            case LoseConditionType.Time:
                Data.Gameplay.Core.OnLoseNoTime();
                break;
            case LoseConditionType.Stars:
                Data.Gameplay.Core.OnLoseNoStars();
                break;
        }
    }

    static void CreateSwitches(DDMContext context)
    {
        var switches = Data.Debug;
        DDMCheckbox.Create(context, "FPS Enabled", switches.FPSEnabled.Value, isOn => switches.FPSEnabled.Value = isOn);
        DDMCheckbox.Create(context, "ShowD Banner", switches.ShowDebugPelkokitBanner.Value, isOn => switches.ShowDebugPelkokitBanner.Value = isOn);
        DDMCheckbox.Create(context, "Win Level Button", switches.ButtonCompletedLevel.Value, isOn => switches.ButtonCompletedLevel.Value = isOn);
        DDMCheckbox.Create(context, "Win Quest With Bots", switches.WinWithBots.Value, isOn => switches.WinWithBots.Value = isOn);
    }

    static void CreateGoByNumber(DDMContext context) =>
        DDMInputButton.Create(context, "Level: ", "GO", ContentType.WholeNumber, $"{Data.Meta.CurrentLevel.Value}", text =>
        {
            // An empty field leads one level back: level 8 has the index 7, which is the number of the level before it.
            var number = int.TryParse(text, out var typed) ? typed : _level;
            LevelJump.GoTo(Math.Max(1, number), context.Main);
        }).UseWhile(static () => Whereabouts.CanGoElsewhere);

    static void CreateGoByList(DDMContext context)
    {
        ListLevels();
        var name = DDMLabel.Create(context, "");
        ShowName();
        DDMSlider.Create(context, "Level №:", _selectedLevelIndex, min: 1, _levelNames.Length, step: 1, (int index) =>
        {
            _selectedLevelIndex = index;
            ShowName();
        });
        DDMButton.Create(context, "GO", () =>
        {
            var chosen = _levelNames.ElementAtOrDefault(_selectedLevelIndex - 1);
            var index = Array.FindIndex(Data.Configs.Levels.GetAllLevelData(), level => level.LevelName == chosen);
            if (index >= 0)
                LevelJump.GoTo(index + 1, context.Main);
        }).UseWhile(static () => Whereabouts.CanGoElsewhere);

        void ShowName() => name.Label = $"Level Name: {_levelNames.ElementAtOrDefault(_selectedLevelIndex - 1)}";
    }

    static void ListLevels()
    {
        var levels = Data.Configs.Levels;
        _levelNames = [.. levels.GetAllLevelData().Select(static level => level.LevelName).OrderBy(NumberOf)];
        var current = Array.IndexOf(_levelNames, levels.GetLevelDataByIndex(_level).Level.LevelName);
        if (current >= 0)
            _selectedLevelIndex = current + 1;
    }

    /// <summary>
    /// Returns the number in a name such as "Level_12". Other names, such as "level-12", get the highest number, so that they keep
    /// their order at the end.
    /// </summary>
    static int NumberOf(string levelName) =>
        LevelNumber().Match(levelName) is { Success: true } match && int.TryParse(match.Groups[1].Value, out var number) ? number : int.MaxValue;

    [GeneratedRegex(@"Level_(\d+)")]
    private static partial Regex LevelNumber();

    static void CreateLanguage(DDMContext context)
    {
        string[] codes = [.. Languages.All.Values.Select(static language => language.Code)];
        var current = Math.Max(0, Array.IndexOf(codes, PelkoKit.GetFullCurrentLanguage()));
        DDMDropdown.Create(context, "Language", [.. Languages.All.Keys.Select(static language => $"{language}")], current, index =>
        {
            PelkoKit.changeLanguage(codes[index]);
            // Raises the event by which visible labels update their texts.
            LocalServiceContainer.Get<LocalizationService>()?.Init();
        }).CanPick = index => App.Current.Content.Has(LocalTexts.FileOf(Languages.All.GetAt(index).Key));
    }

    static void CreateSubmenus(DDMContext context)
    {
        GameplaySubmenu.Create(context);
        GoldenLoopSubmenu.Create(context);
        ConsumablesSubmenu.Create(context);
        BoosterSubmenu.Create(context);
        WinStreakSubmenu.Create(context);
        RoadMapSubmenu.Create(context);
        LogFilterSubmenu.Create(context);
        PremiumAndAdsSubmenu.Create(context);
        RewardedStateSubmenu.Create(context);
        PurchasesSubmenu.Create(context);
        HapticSubmenu.Create(context);
        TutorialsSubmenu.Create(context);
        MarketingSubmenu.Create(context);
        PopupsSubmenu.Create(context);
        RiruvuEventsScheduleDebugMenu.Setup(ServiceLocator.EventSchedule, [LavaEventServiceInstaller.EVENT_TYPE_KEY]);
        RiruvuEventsScheduleDebugMenu.Create(context);
    }
}
