using Engine;
using Engine.Tweens;

namespace Look;

/// <summary>
/// The dark and the light theme, and their colours by purpose. Everything is drawn with the current colours, so a switch of the
/// theme takes effect everywhere without further updates.
/// </summary>
public static class Theme
{
    /// <summary>The colours of a screen's ground: at its upper end, in the middle, and in panels at its lower end.</summary>
    public static readonly ThemeColor GroundTop = Of("bgTop"), Ground = Of("bg"), GroundDeep = Of("bgDeep");

    /// <summary>
    /// The colours of elements that lie on the ground, of those that lie on these, and of those that are sunk into either.
    /// </summary>
    public static readonly ThemeColor Surface = Of("surface"), Raised = Of("raised"), Well = Of("well");

    /// <summary>The colours of texts, of secondary texts, and of disabled controls.</summary>
    public static readonly ThemeColor Text = Of("text"), Text2 = Of("text2"), Mute = Of("mute");

    /// <summary>
    /// The colour of emphasized words in a text. It is golden only in the dark theme, as gold is hard to read on light grounds.
    /// </summary>
    public static readonly ThemeColor Accent = Of("accent");

    public static readonly ThemeColor Line = Of("line"), Dot = Of("dot"), Scrim = Of("scrim");

    /// <summary>The colour of the solid edge below buttons, and of empty tracks.</summary>
    public static readonly ThemeColor Depth = new(Well.Dark, Line.Light);

    internal static readonly float SwitchSeconds = DesignToken.At("motion.themeSwitch");
    static readonly PerGame<Choice> Chosen = new();

    public static bool IsDark => Current.IsDark;

    /// <summary>The share of the dark theme in the current colours, from 0 for the light theme to 1 for the dark one.</summary>
    internal static float Darkness => MathF.Max(Current.Darkness, Current.MinDarkness);

    /// <summary>
    /// Sets the minimum value of <see cref="Darkness"/> for everything that is drawn from now on. In the light theme, this keeps
    /// elements readable on a scene that is always dark.
    /// </summary>
    internal static float MinDarkness { set => Current.MinDarkness = value; }

    static Choice Current => Chosen.Value ??= new();

    /// <summary>Switches to a theme at once.</summary>
    public static void Set(bool isDark)
    {
        FadeTo(isDark);
        Tween.CompleteAll(Current);
    }

    /// <summary>Fades to a theme, also while the game is paused.</summary>
    public static void FadeTo(bool isDark)
    {
        var current = Current;
        if (current.IsDark == isDark)
            return;
        current.IsDark = isDark;
        Tween.EndAll(current);
        Tween.Float(() => current.Darkness, share => Redrawing.Set(ref current.Darkness, share), isDark ? 1 : 0, SwitchSeconds)
            .Ease(Ease.InOutSine).Real().Target(current);
    }

    static ThemeColor Of(string name) => ThemeColor.At("color", name);

    sealed class Choice
    {
        public bool IsDark = true;
        public float Darkness = 1, MinDarkness;
    }
}
