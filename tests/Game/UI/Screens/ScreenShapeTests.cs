using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;
using DataStorage;
using Driver;
using Engine;
using Engine.Interface;
using Infrastructure.JsonLevel;
using Look;
using PelkoKitWrapper;
using Services;
using UI.Components;
using UI.Screens;
using Display = Engine.Display;

namespace GameTests.UI.Screens;

public partial class ScreenShapeTests
{
    static readonly (int Width, int Height)[] Shapes = [(540, 960), (1080, 1920), (400, 1000), (600, 600), (1920, 1080)];

    public static TheoryData<string> Screens => [.. FilledScreens.Keys()];

    /// <summary>Also saves pictures of each screen to out/screens: in windows of all shapes, dark and light.</summary>
    [Theory]
    [MemberData(nameof(Screens))]
    public async Task EveryScreenFitsIntoWindowsOfAllShapesAndWorksLikeTheOthers(string key)
    {
        using var board = new BoardGame();
        using var pictures = new PictureRows();
        var faults = new List<string>();
        var (game, screen) = (board.Driver, await FilledScreens.Open(board, key));
        foreach (var isDark in new[] { true, false })
        {
            SetTheme(isDark);
            pictures.BeginRow();
            foreach (var (width, height) in Shapes)
            {
                game.Resize(width, height);
                using var picture = game.Shot();
                pictures.Add(picture);
                faults.AddRange(FindCutOff(screen).Select(element => $"{element} in {width} x {height}"));
                faults.AddRange(FindBehindMessages(screen).Select(element => $"a short message would cover {element} in {width} x {height}"));
            }
        }
        pictures.Save($"screens/{screen.Name}");
        faults.AddRange(screen.FindAll<Label>().Where(label => KeyOfText.IsMatch(label.Text)).Select(label => $"there is no text for {label.Text}"));
        if (screen.Find<GoldButton>() != null && screen.Find<CoinsCounterComponent>() == null)
            faults.Add("it asks for coins, but doesn't show how many the player has");
        if (screen.FindAll<FaceButton>() is [PillButton onlyWay and not { TakesEnter: true, TakesEscape: true }])
            faults.Add($"{onlyWay.Object.Path} is the only way on, but not for both the Enter and the Escape key");
        faults.AddRange(screen.FindAll<Button>().Where(DoesNothing).Select(button => $"{button.Object.Path} does nothing when it is clicked"));
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    [Fact]
    public async Task NoControlIsHiddenByTheBanner()
    {
        var faults = new List<string>();
        foreach (var key in FilledScreens.Keys())
        {
            using var board = new BoardGame();
            (Data.Meta.RateUsShown.Value, Data.Meta.CurrentLevel.Value) = (true, 40);
            ServiceLocator.BannerService.ShowBanner();
            var screen = await FilledScreens.Open(board, key);
            foreach (var (width, height) in Shapes)
            {
                board.Driver.Resize(width, height);
                faults.AddRange(screen.FindAll<Control>().Where(IsUnderTheBanner).Select(control => $"{control.Object.Path} in {width} x {height}"));
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        // A control that fills the window can still be clicked above the banner.
        static bool IsUnderTheBanner(Control control) =>
            control.TakesRays && control.Rect.Height * Canvas.PixelsPerUnit < Display.Height / 2 && control.Object.FindAbove<ScrollView>() == null
            && control.Rect.Middle.Y - control.Rect.Height / 2 * Canvas.PixelsPerUnit < PelkoKit.GetBackgroundBannerSize() - 1;
    }

    /// <summary>Changes the stored theme, the colours of the interface, and those of the board behind it.</summary>
    static void SetTheme(bool isDark)
    {
        SaveUtility.DarkTheme = isDark;
        Theme.Set(isDark);
        Data.Gameplay.ToggleTheme(isDark, withAnimation: false);
    }

    /// <summary>
    /// Returns the texts that are cut off, and the controls and texts that are partly outside of the window without being in a
    /// scroll view.
    /// </summary>
    static IEnumerable<string> FindCutOff(SceneObject screen) =>
        from element in screen.FindAll<UiComponent>()
        where element is Control or Label { Text.Length: > 0 }
        where element is Label { IsCutOff: true } || element.Object.FindAbove<ScrollView>() == null && !IsInWindow(element.Rect)
        select element.Object.Path;

    /// <summary>Returns the texts and controls that reach into the strip for the messages of <see cref="WarningScreen"/>.</summary>
    static IEnumerable<string> FindBehindMessages(SceneObject screen) =>
        from element in screen.FindAll<UiComponent>()
        where element is Control or ScrollView or Label { Text.Length: > 0 } && element.Object.Parent?.FindAbove<ScrollView>() == null && screen.Get<WarningScreen>() == null
        // Letters begin a quarter of a line below the upper edge of their label.
        let gap = element is Label label ? label.Style.LineHeight / 4 : 0
        let top = element.Rect.Middle.Y / Canvas.PixelsPerUnit + element.Rect.Height / 2 - gap
        where top > Display.Height / Canvas.PixelsPerUnit - WarningScreen.FreeHeight && top < Display.Height / Canvas.PixelsPerUnit
        select element.Object.Path;

    /// <summary>Returns whether the button can be clicked, but has no handler for that.</summary>
    static bool DoesNothing(Button button) =>
        button is { Enabled: true, TakesRays: true, Interactable: true }
        && typeof(Button).GetField(nameof(Button.Clicked), BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(button) == null;

    /// <summary>Matches the key that is shown when a text is missing.</summary>
    [GeneratedRegex(@"^[A-Z]\w+(\.\w+)+$")]
    static partial Regex KeyOfText { get; }

    static bool IsInWindow(RectTransform rect)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.GetWorldCorners(corners);
        foreach (var corner in corners)
            if (corner.X < -1 || corner.Y < -1 || corner.X > Display.Width + 1 || corner.Y > Display.Height + 1)
                return false;
        return true;
    }
}
