using Engine;
using Engine.Tasks;
using Engine.Tweens;
using Infrastructure.JsonLevel;
using Data = DataStorage.Data;

namespace Gameplay.Monobehaviors;

/// <summary>Shows the theme that the player has chosen, and follows when they choose the other one.</summary>
public abstract class BaseToggleTheme : Component
{
    bool _isListening;

    public abstract void ToggleTheme(bool isDark, bool withAnimation);

    protected override void OnEnabled()
    {
        ToggleTheme(SaveUtility.DarkTheme, false);
        Listen().Forget();
    }

    protected override void OnDisabled()
    {
        if (_isListening)
            Data.Gameplay.OnToggleTheme -= ToggleTheme;
        _isListening = false;
    }

    /// <summary>Takes its time, if it is given any.</summary>
    protected void Fade(Func<Color> from, Action<Color> set, Color end, float seconds)
    {
        Tween.EndAll(this);
        if (seconds > 0)
            Tween.Color(from, set, end, seconds).Target(this).LinkTo(this);
        else
            set(end);
    }

    /// <summary>At the start of the game, its data may come after the first things that are seen.</summary>
    async Task Listen()
    {
        await Wait.Until(Data.IsReady, DisableToken);
        Data.Gameplay.OnToggleTheme += ToggleTheme;
        _isListening = true;
    }
}
