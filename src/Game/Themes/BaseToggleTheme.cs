using Engine;
using Engine.Tasks;
using Engine.Tweens;
using Infrastructure.JsonLevel;
using Data = DataStorage.Data;

namespace Gameplay.Monobehaviors;

/// <summary>Applies the theme that the player has chosen, when it is enabled and whenever the theme is switched.</summary>
public abstract class BaseToggleTheme : Component
{
    bool _isListening;

    public abstract void ToggleTheme(bool isDark, bool withAnimation);

    protected override void OnEnabled()
    {
        ToggleTheme(SaveUtility.DarkTheme, withAnimation: false);
        Listen().Forget();
    }

    protected override void OnDisabled()
    {
        if (_isListening)
            Data.Gameplay.OnToggleTheme -= ToggleTheme;
        _isListening = false;
    }

    /// <summary>Changes a colour gradually, or at once if the duration is 0 seconds.</summary>
    protected void Fade(Func<Color> from, Action<Color> set, Color end, float seconds)
    {
        Tween.EndAll(this);
        if (seconds > 0)
            Tween.Color(from, set, end, seconds).Target(this).LinkTo(this);
        else
            set(end);
    }

    /// <summary>
    /// Adds the handler for switches of the theme. It first waits for the game's data, which may be loaded after the first
    /// components have been enabled.
    /// </summary>
    async Task Listen()
    {
        await Wait.Until(Data.IsReady, DisableToken);
        Data.Gameplay.OnToggleTheme += ToggleTheme;
        _isListening = true;
    }
}
