using Driver;
using Look;
using Start;
using Services;
using Services.Ads;
using UI;

namespace GameTests.Services.Ads;

public class AdsScreenTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Look(bool isDark)
    {
        foreach (var name in (string[])[FirstAdsWarningScreen.Key, ScreenNames.NoAdsOffer])
        {
            using var game = new GameDriver(1080, 1920).WithScreens();
            Theme.Set(isDark);
            ServiceLocator.UI.Show(name);
            game.Run(0.95f);
            Save("1");
            game.Run(0.35f);
            Save("2");
            game.Run(2);
            Save("3");

            void Save(string at)
            {
                using var shot = game.Shot();
                shot.Save($"ads/{Path.GetFileNameWithoutExtension(name)} {isDark} {at}");
            }
        }
    }
}
