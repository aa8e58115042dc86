using System.Numerics;
using Driver;
using Engine.Interface;
using Look;

namespace GameTests.Look;

/// <summary>Saves pictures of the game's components to out/look, for people to look at.</summary>
public class PictureTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EveryComponentIsReadableInAllStates(bool isDark)
    {
        using var game = new GameDriver(1080, 1920);
        Theme.Set(isDark);
        foreach (var makePage in (Func<UiComponent>[])[() => new ComponentPage(), () => new StatePage(), () => new IconPage()])
        {
            var page = game.Show(makePage());
            game.Run(0.2f);
            using var shot = game.Shot();
            shot.Save($"look/{page.Name} {(isDark ? "dark" : "light")}");
            Contrast.AssertReadable(page);
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1080, 1920)]
    [InlineData(600, 600)]
    [InlineData(1920, 1080)]
    [InlineData(400, 1000)]
    public void APopupFitsIntoEveryWindow(int width, int height)
    {
        using var game = new GameDriver(width, height);
        game.Show(new HomeSample());
        Save("screen");
        var popup = game.Show(new SettingsSample()).Object;
        Save("popup");

        Span<Vector3> corners = stackalloc Vector3[4];
        foreach (var graphic in popup.Find<Popup>()!.Object.FindAll<Graphic>())
        {
            graphic.Rect.GetWorldCorners(corners);
            Assert.True(corners[0].X >= 0 && corners[0].Y >= 0 && corners[2].X <= width && corners[2].Y <= height, $"{graphic.Object.Path} is cut off");
        }
        var closed = false;
        popup.Find<CloseButton>()!.Clicked += () => closed = true;
        game.Click(popup.Find<CloseButton>()!);
        Assert.True(closed);

        void Save(string name)
        {
            using var shot = game.Shot();
            shot.Save($"look/{name} {width}x{height}");
        }
    }
}
