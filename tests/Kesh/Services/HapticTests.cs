using Driver;
using Engine;
using Kesh.Services;

namespace KeshTests.Services;

public class HapticTests
{
    [Fact]
    public void EachEffectHasItsVibration()
    {
        using var game = new GameDriver();
        var service = new HapticService();
        service.Play(HapticEffectType.None);
        service.Play((HapticEffectType)11);
        Assert.Null(game.App.Haptics.Last);

        service.Play(HapticEffectType.Selection);
        Assert.Equal(new Vibration.Preset(0), game.App.Haptics.Last);
        service.Play(HapticEffectType.SoftImpact);
        Assert.Equal(new Vibration.Preset(8), game.App.Haptics.Last);
        service.Play(HapticEffectType.Push);
        Assert.Equal(new Vibration.Transient(0.85f, 0.05f), game.App.Haptics.Last);

        service.EnableHaptic(false);
        service.Play(1, 1, 1);
        Assert.Equal(new Vibration.Transient(0.85f, 0.05f), game.App.Haptics.Last);
    }
}
