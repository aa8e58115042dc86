using System.Numerics;
using Driver;
using Engine;
using Engine.Interface;

namespace EngineTests.Interface;

public class ControlTests
{
    [Fact]
    public void ASliderFollowsThePointerAndRaisesEveryChange()
    {
        using var game = new GameDriver();
        var values = new List<float>();
        var slider = game.Show(new Slider
        {
            Place = Place.Centre(800, 80),
            Max = 10,
            WholeNumbers = true,
        });
        slider.Changed += values.Add;

        // The slider starts 70 pixels from the left and is 400 pixels long.
        game.Press(new Vector2(70 + 290, 480));
        game.Move(new(70 + 330, 480));
        game.Move(new(530, 480));
        game.Release();
        slider.Value = 2.5f;        // becomes 2
        slider.Value = 2;           // changes nothing
        slider.Max = 1;             // limits the value
        Assert.Equal([7, 8, 10, 2, 1], values);

        slider.Max = 4;
        Assert.Equal(0.25f, slider.Share);
        slider.Interactable = false;
        game.Click(slider);
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void AToggleRaisesChangesUnlessSetQuietly()
    {
        using var game = new GameDriver();
        var toggle = game.Show(new Toggle());
        var changes = new List<bool>();
        var stateChanges = 0;
        toggle.Changed += changes.Add;
        toggle.StateChanged += () => stateChanges++;

        toggle.SetQuietly(true);
        Assert.Equal((true, 1), (toggle.IsOn, stateChanges));
        game.Click(toggle);
        toggle.IsOn = true;
        toggle.IsOn = true;
        Assert.Equal([false, true], changes);
    }

    /// <summary>People who double-click out of habit must be able to use a toggle, too.</summary>
    [Theory]
    [InlineData(0.15f, 2, true)]
    [InlineData(0.5f, 2, false)]
    [InlineData(0.3f, 3, false)]        // keeps reacting to somebody who goes on clicking
    public void ADoubleClickSwitchesAToggleOnce(float pause, int clicks, bool expected)
    {
        using var game = new GameDriver();
        var toggle = game.Show(new Toggle());
        for (var click = 0; click < clicks; click++)
        {
            game.Click(toggle);
            game.Run(pause - GameDriver.ClickSeconds);
        }
        Assert.Equal(expected, toggle.IsOn);
    }

    [Fact]
    public void ACopyOfAControlLooksTheSameButIsInactive()
    {
        using var game = new GameDriver();
        var button = game.Show(new Button
        {
            Place = Place.At(100, 200, 300, 100),
            Children = [new Image { Color = new(1, 0, 0), TakesRays = true, Children = [new Image { Place = Place.Centre(50, 50) }] }],
        });
        button.Transform.LocalScale = new(1.2f);
        var holder = game.Show(new Area { Place = Place.Fill(top: 900) });

        var copy = button.Object.CopyLooks(holder.Object);
        Assert.Null(copy.Get<Button>());
        Assert.Equal(2, copy.FindAll<Image>().Count);
        Assert.Equal((button.Transform.LocalPosition.X, button.Transform.LocalScale), (copy.Transform.LocalPosition.X, copy.Transform.LocalScale));
        var middle = GameDriver.MiddleOf(copy.Find<Image>()!);
        Assert.Equal(GameDriver.MiddleOf(button).Y - 450, middle.Y, 0.01f);     // the holder begins 900 units, or 450 pixels, lower
        Assert.False(game.App.Pointer.IsOverInterface(middle));

        copy.Find<Image>()!.Color = Color.Black;
        using var shot = game.Shot();
        // Looks beside the white square in the middle of each.
        var original = GameDriver.MiddleOf(button);
        Assert.Equal(255, shot.At((int)original.X + 40, 960 - (int)original.Y).Red);
        Assert.Equal(0, shot.At((int)middle.X + 40, 960 - (int)middle.Y).Red);
    }
}
