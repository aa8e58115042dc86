using Engine;
using Engine.Tweens;

namespace Look;

/// <summary>
/// Dark or light, and the colours of either by what they are for. Each picture is drawn with the current colours, so a switch
/// of the theme reaches everything by itself.
/// </summary>
public static class Theme
{
    /// <summary>The ground of a screen: its upper end, its middle, and panels at its lower end.</summary>
    public static readonly ThemeColor GroundTop = Of("bgTop"), Ground = Of("bg"), GroundDeep = Of("bgDeep");

    /// <summary>What lies on the ground, what lies on that, and what is sunk into either.</summary>
    public static readonly ThemeColor Surface = Of("surface"), Raised = Of("raised"), Well = Of("well");

    /// <summary>Texts, secondary texts, and icons of idle controls.</summary>
    public static readonly ThemeColor Text = Of("text"), Text2 = Of("text2"), Mute = Of("mute");

    /// <summary>Key words within a text: gold can be read on dark grounds only.</summary>
    public static readonly ThemeColor Accent = Of("accent");

    public static readonly ThemeColor Line = Of("line"), Dot = Of("dot"), Scrim = Of("scrim");

    /// <summary>The solid edge below what can be held, and a track with nothing in it.</summary>
    public static readonly ThemeColor Depth = new(Well.Dark, Line.Light);

    internal static readonly float SwitchSeconds = DesignToken.At("motion.themeSwitch")[0];
    static readonly PerGame<Choice> Chosen = new();

    /// <summary>Raised when the other theme is chosen, before its colours begin to show.</summary>
    public static event Action? Switched
    {
        add => Current.Switched += value;
        remove => Current.Switched -= value;
    }

    public static bool IsDark => Current.IsDark;

    /// <summary>How much of the dark theme shows: 1 for all of it, 0 for the light one.</summary>
    internal static float Darkness => MathF.Max(Current.Darkness, Current.LeastDarkness);

    /// <summary>How much of it shows at least in what is being drawn.</summary>
    internal static float LeastDarkness { set => Current.LeastDarkness = value; }

    static Choice Current => Chosen.Value ??= new();

    /// <summary>Shows a theme at once.</summary>
    public static void Set(bool isDark)
    {
        FadeTo(isDark);
        Tween.CompleteAll(Current);
    }

    /// <summary>Shows a theme by and by, also while the game's time stands still.</summary>
    public static void FadeTo(bool isDark)
    {
        var current = Current;
        if (current.IsDark == isDark)
            return;
        current.IsDark = isDark;
        Tween.EndAll(current);
        Tween.Float(() => current.Darkness, share => Redrawing.Set(ref current.Darkness, share), isDark ? 1 : 0, SwitchSeconds)
            .Ease(Ease.InOutSine).Real().Target(current);
        current.Switched?.Invoke();
    }

    static ThemeColor Of(string name) => ThemeColor.At("color", name);

    sealed class Choice
    {
        public bool IsDark = true;
        public float Darkness = 1, LeastDarkness;
        public Action? Switched;
    }
}
