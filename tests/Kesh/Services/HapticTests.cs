using Driver;
using Engine;
using Engine.Interface;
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
        service.Play((HapticEffectType)11);         // no such effect
        Assert.Null(game.App.Haptics.Last);

        // The presets have the order of the effects, starting with "Selection" at 0.
        service.Play(HapticEffectType.Selection);
        Assert.Equal(new Vibration.Preset(0), game.App.Haptics.Last);
        service.Play(HapticEffectType.SoftImpact);
        Assert.Equal(new Vibration.Preset(8), game.App.Haptics.Last);
        service.Play(HapticEffectType.Push);
        Assert.Equal(new Vibration.Transient(0.85f, 0.05f), game.App.Haptics.Last);

        service.EnableHaptic(false);
        service.Play(intensity: 1, sharpness: 1, duration: 1);
        Assert.Equal(new Vibration.Transient(0.85f, 0.05f), game.App.Haptics.Last);
    }

    [Fact]
    public void APressVibratesOnlyOnAnEnabledButton()
    {
        using var game = new GameDriver();
        GlobalServiceContainer.Create();
        GlobalServiceContainer.Register(new HapticService());
        var button = new Button { With = [new ButtonHaptic(HapticEffectType.LightImpact)], Interactable = false };
        game.App.World.Add(new Canvas { Children = [button] });
        game.Click(Display.Size / 2);
        Assert.Null(game.App.Haptics.Last);
        button.Interactable = true;
        game.Click(Display.Size / 2);
        Assert.Equal(new Vibration.Preset(4), game.App.Haptics.Last);
    }
}
