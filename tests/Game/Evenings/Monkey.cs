using System.Numerics;
using Driver;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using Kesh.Services;
using PelkoKitWrapper;
using PelkoKitWrapper.StandIn;

namespace GameTests.Evenings;

/// <summary>
/// Sends random input to the game, the window and the device's clock. Sometimes it plays properly, so that it reaches many parts
/// of the game.
/// </summary>
sealed class Monkey
{
    /// <summary>The chance for an action that no player would do on purpose.</summary>
    const double Mischief = 0.35;

    const int ActsKept = 40;

    static readonly (int Width, int Height)[] Windows = [(540, 960), (180, 320), (1920, 1080), (320, 900), (900, 320), (1200, 1200)];
    static readonly string[] Texts = ["Ada", " ", "\n", "👩‍🚀", "שלום", "<b>{0}</b>", "*[coin]*", new('W', 200)];
    static readonly TimeSpan[] ClockTurns = [.. new[] { -400, -1, -0.1, 0.01, 0.5, 1, 3, 30 }.Select(TimeSpan.FromDays)];

    readonly GameDriver _game;
    readonly Random _random;
    readonly SimulatedPlayer _player;
    readonly Queue<string> _acts = [];
    readonly (int Weight, Func<string> Do)[] _pranks;

    public Monkey(GameDriver game, Random random)
    {
        _game = game;
        _random = random;
        _player = new(game, random);
        _pranks =
        [
            (20, Click), (10, ClickTwice), (10, Drag), (10, Wheel), (10, EnterText), (15, PressKey), (5, DragWithOtherButton), (5, Pinch),
            (4, Resize), (4, TakePicture), (2, ChangeLanguage), (4, TurnClock), (2, LoseFocus), (2, Minimise), (3, ChangeServices), (1, Wait),
        ];
    }

    /// <summary>The last actions, newest last.</summary>
    public IEnumerable<string> LastActs => _acts;

    /// <inheritdoc cref="SimulatedPlayer.IdleSeconds"/>
    public float IdleSeconds => _player.IdleSeconds;

    public void Act()
    {
        if (_random.NextDouble() < Mischief)
        {
            Note(Choose()());
            return;
        }
        _player.Act();
        var hasActed = _player.IdleSeconds == 0;
        if (hasActed)
            Note(_player.LastAct);
    }

    void Note(string act)
    {
        _acts.Enqueue(act);
        if (_acts.Count > ActsKept)
            _acts.Dequeue();
    }

    Func<string> Choose()
    {
        var number = _random.Next(_pranks.Sum(static prank => prank.Weight));
        return _pranks.First(prank => (number -= prank.Weight) < 0).Do;
    }

    string Click()
    {
        var point = Somewhere();
        _game.Click(point);
        return $"clicked at {point}";
    }

    string ClickTwice()
    {
        var buttons = _game.App.World.FindAll<Button>();
        if (buttons.Count == 0)
            return "found no button";
        var button = Pick(buttons);
        var path = button.Object.Path;
        var point = GameDriver.MiddleOf(button);
        _game.Click(point);
        _game.Click(point);
        return $"clicked twice on {path}";
    }

    string Drag()
    {
        var (from, to) = (Somewhere(), Somewhere());
        _game.Drag(from, to, _random.Next(1, 12));
        return $"dragged from {from} to {to}";
    }

    string Wheel()
    {
        var (point, turns) = (Somewhere(), _random.Next(-8, 9));
        _game.Wheel(point, turns);
        return $"turned the wheel by {turns} at {point}";
    }

    string EnterText()
    {
        if (_game.App.World.FindAll<TextField>() is { Count: > 0 } fields)
            _game.Click(Pick(fields));
        var text = Pick(Texts);
        _game.App.Input.Add(new(InputKind.Text, Text: text));
        _game.Step();
        return $"wrote \"{text}\"";
    }

    string PressKey()
    {
        var key = Pick(Enum.GetValues<Key>());
        _game.App.Input.Add(new(InputKind.Key, Text: key == Key.Paste ? Pick(Texts) : "", Key: key, Shift: Happens(), ByWord: Happens()));
        _game.App.Input.Add(new(InputKind.KeyRelease, Key: key));
        _game.Step();
        return $"pressed the key {key}";
    }

    string DragWithOtherButton()
    {
        var (from, to) = (Somewhere(), Somewhere());
        _game.App.Input.Add(new(InputKind.OtherPress, from));
        _game.Step();
        _game.Move(to);
        _game.App.Input.Add(new(InputKind.OtherRelease, to));
        _game.Step();
        return $"dragged with the other button from {from} to {to}";
    }

    string Pinch()
    {
        Vector2[] fingers = [Somewhere(), Somewhere()];
        foreach (var phase in new[] { TouchPhase.Began, TouchPhase.Moved, TouchPhase.Moved, Happens() ? TouchPhase.Ended : TouchPhase.Cancelled })
        {
            for (var i = 0; i < fingers.Length; i++)
            {
                var movement = phase == TouchPhase.Moved ? (Somewhere() - fingers[i]) / 4 : Vector2.Zero;
                _game.App.Input.Touch(new(i, phase, fingers[i] += movement, movement));
            }
            _game.Step();
        }
        return "moved two fingers";
    }

    string Resize()
    {
        var (width, height) = Pick(Windows);
        _game.Resize(width, height);
        return $"made the window {width} x {height}";
    }

    string TakePicture()
    {
        _game.Shot().Dispose();
        return "took a picture";
    }

    string ChangeLanguage()
    {
        var language = Pick(Enum.GetValues<PelkoKitLanguage>());
        if (PelkoKit.overrideSystemLanguage(language))
            LocalServiceContainer.Get<LocalizationService>()?.NotifyLocaleChanged();
        _game.Step();
        return $"chose {language}";
    }

    string TurnClock()
    {
        var turn = Pick(ClockTurns);
        _game.Clock.Now += turn;
        _game.Clock.HoursAhead = _random.Next(-12, 15);
        _game.Step();
        return $"turned the clock by {turn} to {_game.Clock.Now}, {_game.Clock.HoursAhead} hours ahead";
    }

    string LoseFocus()
    {
        _game.App.SetFocused(false);
        _game.Run(_random.Next(3));
        _game.App.SetFocused(true);
        return "left the window and returned";
    }

    string Minimise()
    {
        _game.App.SetPaused(true);
        _game.Clock.Now += TimeSpan.FromMinutes(_random.Next(200));
        _game.App.SetPaused(false);
        return "minimised the window";
    }

    string ChangeServices()
    {
        var (shop, advertisements) = (Pick(Enum.GetValues<Conduct>()), Pick(Enum.GetValues<Conduct>()));
        (LocalPublisher.Current.Shop.Conduct, LocalPublisher.Current.Advertisements.Conduct) = (shop, advertisements);
        return $"had the shop {shop} and the advertisements {advertisements}";
    }

    /// <summary>Does nothing for a while, which can be long enough to lose a level with a time limit.</summary>
    string Wait()
    {
        var seconds = _random.Next(200);
        for (var tenth = 0; tenth < seconds * 10; tenth++)
            _game.Step(0.1f);
        return $"waited for {seconds} s";
    }

    Vector2 Somewhere() => new(_random.NextSingle() * Display.Width, _random.NextSingle() * Display.Height);

    bool Happens() => _random.Next(2) == 0;

    T Pick<T>(IReadOnlyList<T> things) => things[_random.Next(things.Count)];
}
