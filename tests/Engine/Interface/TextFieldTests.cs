using System.Numerics;
using Driver;
using Engine.Interface;
using Engine.Text;
using Engine.Windowing;
using SkiaSharp;

namespace EngineTests.Interface;

public class TextFieldTests
{
    /// <summary>The left edge of the field and its text, and the height of its middle, in pixels.</summary>
    const float Left = 70, Middle = 480;

    [Fact]
    public void OnlyChangesByThePlayerAreRaised()
    {
        using var game = new GameDriver();
        var events = new List<string>();
        var field = ShowField(game, events);
        field.Text = "Wren";
        game.Click(field);
        Assert.Equal(SKRect.Create(Left, Middle - 25, 400, 50), game.App.Input.EditedTextArea);
        Press(Key.End);
        Write("s é👩‍👧x");
        Press(Key.Backspace, Key.Backspace, Key.Left, Key.Delete, Key.Home);
        Write("A ");
        Press(Key.Enter);
        Write("lost");      // Enter has ended the editing
        game.Step();
        Assert.Equal("A Wrens ", field.Text);
        Assert.Equal(["Wrens é👩‍👧x", "Wrens é👩‍👧", "Wrens é", "Wrens ", "A Wrens ", "ended A Wrens "], events);
        Assert.Null(game.App.Input.EditedTextArea);

        void Press(params Key[] keys) => Keys(game, keys);
        void Write(string text) => game.App.Input.Add(new(InputKind.Text, Text: text));
    }

    [Fact]
    public void ASelectionCanBeCopiedCutAndReplaced()
    {
        using var game = new GameDriver();
        var events = new List<string>();
        var copied = new List<string>();
        game.App.Copied += copied.Add;
        var field = ShowField(game, events);
        field.MaxLetters = 6;
        field.Text = "kestrel";
        game.Click(field);
        Keys(game, Key.Home);
        Keys(game, shift: true, Key.Right, Key.Right);
        Keys(game, Key.Copy, Key.Cut);
        // Only one letter fits. A long text must not halt the game for minutes.
        game.App.Input.Add(new(InputKind.Key, Text: $"owl{new string('s', 100_000)}", Key: Key.Paste));
        Keys(game, Key.SelectAll, Key.Copy, Key.Escape);                            // Escape restores the text
        game.Step();
        Assert.Equal(["ke", "ke", "ostrel"], copied);
        Assert.Equal(["strel", "ostrel", "kestrel", "ended kestrel"], events);
    }

    [Fact]
    public void APressElsewhereEndsEditingBeforeItsOwnEvents()
    {
        using var game = new GameDriver();
        var events = new List<string>();
        var field = ShowField(game, events);
        var save = game.Show(new Button { Place = Place.Bottom(0, 200, 100) });
        save.StateChanged += () => events.Add($"pressed {field.Text}");
        game.Click(field);
        game.App.Input.Add(new(InputKind.Text, Text: "Owl"));
        game.Press(save);
        Assert.Equal(["Owl", "ended Owl", "pressed Owl"], events);

        game.Click(field);
        field.Active = false;
        Assert.Equal("ended Owl", events[^1]);
        Assert.False(field.IsEditing);
    }

    [Fact]
    public void TheCaretMovesToThePressedPosition()
    {
        using var game = new GameDriver();
        var field = ShowField(game, []);
        field.Text = "iiiiWWWW";
        game.Drag(EndOf(field.Text, field) - Vector2.UnitX, new(Left + 1, Middle));
        game.App.Input.Add(new(InputKind.Text, Text: "o"));
        game.Step();
        Assert.Equal("o", field.Text);

        field.Text = "iiiiWWWW";
        game.Click(EndOf("iiii", field));
        game.App.Input.Add(new(InputKind.Text, Text: "-"));
        game.Step();
        Assert.Equal("iiii-WWWW", field.Text);
    }

    [Fact]
    public void ALongTextStaysInOneLine()
    {
        using var game = new GameDriver();
        var field = ShowField(game, []);
        field.Label.FontSize = field.Rect.Height / 3;       // there would be room for a second line
        field.Text = string.Join(' ', Enumerable.Repeat("goldfinch", 8));
        Assert.True(field.Label.IsCutOff);
    }

    [Fact]
    public void WholeWordsCanBeSelectedSkippedAndDeleted()
    {
        using var game = new GameDriver();
        var field = ShowField(game, []);
        field.Text = "one two  three";
        // A hand doesn't keep the mouse still during a double-click.
        var second = EndOf("one t", field);
        game.Click(second);
        game.Drag(second - new Vector2(8, 0), second - new Vector2(7, 0), steps: 1);
        game.App.Input.Add(new(InputKind.Text, Text: "2"));
        game.Step();
        Assert.Equal("one 2  three", field.Text);
        // Deletes "three" backwards from the end, and then "2" from its beginning.
        foreach (var key in (Key[])[Key.End, Key.Backspace, Key.Left, Key.Delete])
            game.App.Input.Add(new(InputKind.Key, Key: key, ByWord: true));
        game.Step();
        Assert.Equal("one   ", field.Text);
    }

    /// <summary>Returns where this beginning of the field's text ends, in pixels, each of which is two canvas units wide.</summary>
    static Vector2 EndOf(string beginning, TextField field) => new(Left + TextLayout.Of(beginning, field.Label.Style).Width / 2, Middle);

    static TextField ShowField(GameDriver game, List<string> events)
    {
        var field = game.Show(new TextField { Place = Place.Centre(800, 100), Label = new Label { Align = Align.Left } });
        field.Changed += events.Add;
        field.Ended += text => events.Add($"ended {text}");
        return field;
    }

    static void Keys(GameDriver game, params Key[] keys) => Keys(game, shift: false, keys);

    static void Keys(GameDriver game, bool shift, params Key[] keys)
    {
        foreach (var key in keys)
            game.App.Input.Add(new(InputKind.Key, Key: key, Shift: shift));
    }
}
