using Client.Scripts.Tools.DebugTools.DynamicDebugMenu.Elements;
using Driver;
using DynamicDebugMenu;
using DynamicDebugMenu.Elements;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using Look;

namespace GameTests.DynamicDebugMenu;

public sealed class ElementTests : IDisposable
{
    static readonly string[] Birds = ["owl", "wren", "crane"];

    readonly GameDriver _game = new GameDriver().WithScreens();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void CheckboxesAlwaysShowTheValueOfTheirProvider()
    {
        Show(context =>
        {
            DDMCheckbox.Create(context, "Stubborn", static () => false, isOn => Record("stubborn", isOn));
            DDMCheckboxSave.Create(context, "Kept", initialValue: true, isOn => Record("kept", isOn), initialSave: false, isOn => Record("save", isOn));
        });
        var toggles = Controls<Checkbox>();
        foreach (var toggle in toggles)
            Press(toggle);
        Assert.Equal(["stubborn True", "kept False", "save True"], _calls);
        Assert.Equal([false, false, true], toggles.Select(static toggle => toggle.IsOn));
    }

    [Fact]
    public void AnInvalidNumberCountsAsZero()
    {
        Show(context => DDMInputButton.Create(context, "Coins", "Set", initialInt: 7, amount => Record("set", amount)));
        Write("");
        Press(Controls<PillButton>()[0]);
        Write("-12");
        Press(Controls<PillButton>()[0]);
        Assert.Equal(["set 0", "set -12"], _calls);
    }

    [Fact]
    public void ASliderMovesInStepsAndReadsOnlyDigits()
    {
        Show(context => DDMSlider.Create(context, "Speed", initialFloat: 1, min: 0, max: 20, step: 2, speed => Record("speed", speed)));
        var (less, more) = (Controls<SquareButton>()[0], Controls<SquareButton>()[1]);
        Press(less);
        // The slider is already at its minimum.
        Press(less);
        Press(more);
        // The slider follows each digit as it is typed, and ignores the point.
        Write("1.5");
        // Escape restores the text "2.000".
        _game.Press(Key.Escape);
        Assert.Equal(["speed 0", "speed 2", "speed 1", "speed 15", "speed 2"], _calls);
    }

    [Fact]
    public void AButtonBesideAListUsesTheLastSelectedOption()
    {
        Show(context =>
        {
            DDMDropdownButton.Create(context, "Bird", Birds, bird => Record("plain", bird));
            DDMDropdownInput.Create(context, "Bird", Birds, (text, bird) => Record($"with {text}", bird));
            DDMDropdownInputFilter.Create(context, "Bird", text => [.. Birds.Where(bird => bird.Contains(text))], bird => Record("filtered", bird));
        });
        var (lists, buttons) = (Controls<Dropdown>(), Controls<PillButton>());
        PickSecond(lists[0]);
        Press(buttons[0]);
        Write("egg");
        Press(buttons[1]);
        // The filter hides the owl, but it stays selected until another option is picked.
        Write("r", Controls<InputField>()[1]);
        Press(buttons[2]);
        PickSecond(lists[2]);
        Press(buttons[2]);
        // The only match is shown before it is picked.
        Write("ow", Controls<InputField>()[1]);
        Press(lists[2]);
        _game.Click(lists[2].Object.FindAll<Button>()[^1]);
        Press(buttons[2]);
        Assert.Equal(["plain wren", "with egg owl", "filtered owl", "filtered crane", "filtered owl"], _calls);
    }

    [Fact]
    public void AListTooLongToShowAsksForAFilter()
    {
        Show(context => DDMListSelector.Create(
            context, "Number", "Take", maxRows: 3, static () => [.. Enumerable.Range(0, 20).Select(static number => $"N{number}")], initialIndex: 5,
            index => Record("select", index), index => Record("take", index)));
        Assert.Equal(["Too many options, filter more..."], Options());
        Press(Controls<PillButton>()[0]);
        Write("n19");
        Assert.Equal(["N19"], Options());
        Press(Controls<Toggle>()[0]);
        _game.Run(0.5f);        // another press sooner would be the second half of a double click
        Press(Controls<Toggle>()[0]);
        Press(Controls<PillButton>()[0]);
        Assert.Equal(["take 5", "select 19", "select 19", "take 19"], _calls);
        Assert.True(Controls<Toggle>()[0].IsOn);

        string[] Options() => [.. Controls<Toggle>().Select(static option => option.Object.Find<Label>()!.Text)];
    }

    [Fact]
    public void AButtonHeldLongEnoughClicksOnce()
    {
        Show(context => DDMHoldButton.Create(context, "Forget", () => Record("forgotten", "")));
        var button = Controls<LongPressButton>()[0];
        _game.Press(button);
        _game.Run(1.5f);        // too short: it takes 2 seconds
        _game.Release();
        _game.Run(1);
        _game.Press(button);
        _game.Run(5);
        _game.Release();
        Assert.Equal(["forgotten "], _calls);
    }

    [Fact]
    public void ClosingTheMenuClosesAllPages()
    {
        var menu = Show(static _ => { });
        menu.OnMenuClosed += () => _calls.Add("closed");
        menu.CreatePage("A", static _ => { }, () => _calls.Add("A"));
        menu.CreatePage("B", static _ => { }, () => _calls.Add("B"));
        menu.CreatePage("C", static _ => { }, () => _calls.Add("C"));
        menu.BackMenu();
        menu.CloseMenuAndRestart();
        Assert.Equal(["C", "B", "A", "closed", "restart True"], _calls);
    }

    DDMMain Show(Action<DDMContext> generateContent)
    {
        var config = new DebugItemsConfig();
        var menu = _game.App.Catalogue.Make<DDMMain>(config.MainTemplate.Key);
        menu.Init(config, contentGenerator: null, restart => Record("restart", restart));
        menu.CreatePage("Test", generateContent, pageCloseAction: null);
        _game.Run(0.1f);
        return menu;
    }

    void Record<T>(string word, T value) => _calls.Add(string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{word} {value}"));

    /// <summary>Returns the controls in the page's rows, from top to bottom.</summary>
    static T[] Controls<T>() where T : Control =>
        [.. App.Current.World.FindAll<DDMElement>().SelectMany(static row => row.Object.FindAll<T>())];

    void Press(Control control)
    {
        App.Current.World.Find<KeyboardFocus>()!.Choose(control);
        _game.Press(Key.Enter);
        _game.Step();
    }

    void PickSecond(Dropdown list)
    {
        Press(list);
        _game.Press(Key.Down);
        _game.Press(Key.Enter);
        _game.Step();
    }

    /// <summary>Replaces the text in the field.</summary>
    void Write(string text, InputField? field = null)
    {
        App.Current.World.Find<KeyboardFocus>()!.Choose(field ?? Controls<InputField>()[0]);
        _game.Press(Key.Delete);
        foreach (var letter in text)
            _game.App.Input.Add(new(InputKind.Text, Text: $"{letter}"));
        _game.Step();
    }
}
