using Driver;
using Engine.Interface;
using Engine.Windowing;

namespace EngineTests.Interface;

public class KeyboardTests
{
    [Fact]
    public void TabAndArrowsMoveTheFocusForEnterAndSpace()
    {
        using var game = new GameDriver();
        var story = new List<string>();
        var focus = new KeyboardFocus();
        var slider = new Slider { Place = Place.At(0, 400, 200, 100), Max = 10, WholeNumbers = true };
        var field = new TextField { Place = Place.At(0, 600, 200, 100), Label = new Label(), Text = "7", Content = ContentType.WholeNumber };
        game.Show(new Area
        {
            With = [focus],
            Children = [NewButton("left", 0, 0), NewButton("right", 300, 0), NewButton("off", 0, 200, isUsable: false), slider, field],
        });
        game.Show(NewButton("elsewhere", 600, 0));

        game.Press(Key.Enter);      // does nothing, as no control has the focus
        game.Press(Key.Tab);
        game.Press(Key.Enter);
        game.Press(Key.Right);
        game.Press(Key.Space);
        game.Press(Key.Left);
        game.Press(Key.Down);       // skips the disabled button on the way to the slider
        game.Press(Key.Right);      // increases its value
        game.Press(Key.Right);
        game.Press(Key.Down);
        game.App.Input.Add(new(InputKind.Text, Text: "12"));        // replaces the 7, which is selected with the focus
        game.Press(Key.Tab);        // wraps around from the last control to the first
        game.Press(Key.Enter);
        Assert.Equal(["left", "right", "left"], story);
        Assert.Equal((2, "12"), (slider.Value, field.Text));

        // A click removes the keyboard's selection. The keys then continue from the clicked control.
        game.Click(slider);
        Assert.Null(focus.Chosen);
        game.Press(Key.Tab);
        Assert.Same(field, focus.Chosen);

        Button NewButton(string name, float x, float y, bool isUsable = true)
        {
            var button = new Button { Place = Place.At(x, y, 200, 100), Interactable = isUsable };
            button.Clicked += () => story.Add(name);
            return button;
        }
    }

    [Fact]
    public void AKeyReleasedAfterTheFocusMovedDoesNotPressAnything()
    {
        using var game = new GameDriver();
        var story = new List<string>();
        var (left, right) = (new Button { Place = Place.At(0, 0, 200, 100) }, new Button { Place = Place.At(300, 0, 200, 100) });
        left.Clicked += () => story.Add("left");
        right.Clicked += () => story.Add("right");
        game.Show(new Area { With = [new KeyboardFocus()], Children = [left, right] });

        game.Press(Key.Tab);
        game.App.Input.Add(new(InputKind.Key, Key: Key.Enter));
        game.App.Input.Add(new(InputKind.KeyRelease, Key: Key.Tab));        // another key, which must not click
        game.Step();
        var popup = game.Show(new Area { With = [new KeyboardFocus()] });
        game.App.Input.Add(new(InputKind.KeyRelease, Key: Key.Enter));
        game.Step();
        Assert.Empty(story);
        Assert.False(left.IsPressed);

        popup.Object.Destroy();
        game.Press(Key.Tab);
        game.Press(Key.Enter);
        Assert.Equal(["right"], story);

        game.App.Input.Add(new(InputKind.Key, Key: Key.Enter));
        game.Step();
        game.App.Input.Add(new(InputKind.KeyRelease, Key: Key.Enter));      // the system reports it when the window loses the focus
        game.App.SetFocused(false);
        game.Step();
        Assert.Equal(["right"], story);
    }

    [Theory]
    [InlineData(ContentType.WholeNumber, "-1a2.5-", "-125")]
    [InlineData(ContentType.DecimalNumber, "--1,2.5 e", "-1,25")]
    [InlineData(ContentType.Text, "1 a", "1 a")]
    public void ANumberFieldAcceptsOnlyNumbers(ContentType content, string written, string expected)
    {
        using var game = new GameDriver();
        var field = game.Show(new TextField { Place = Place.Centre(400, 100), Label = new Label(), Content = content });
        game.Click(field);
        game.App.Input.Add(new(InputKind.Text, Text: written));
        game.Step();
        Assert.Equal(expected, field.Text);
    }

    [Fact]
    public void AListScrollsToTheFocusedElement()
    {
        using var game = new GameDriver();
        var rows = Enumerable.Range(0, 40).Select(_ => new Button { Place = Place.TopBar(100) }).ToArray();
        var view = new ScrollView { Place = Place.Centre(600, 500), Content = new VerticalList { Children = rows } };
        game.Show(new Area { With = [new KeyboardFocus()], Children = [view] });
        foreach (var (tabs, row) in new[] { (rows.Length, rows[^1]), (1, rows[0]) })
        {
            for (var i = 0; i < tabs; i++)
                game.Press(Key.Tab);
            game.Run(1);
            Assert.True(view.Rect.Contains(row.Rect.Middle));
        }
    }
}
