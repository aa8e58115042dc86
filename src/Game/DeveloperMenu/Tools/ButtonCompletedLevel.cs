using Engine;
using Engine.Interface;
using Engine.Tasks;
using Gameplay.Level.Revedo;
using Services;

namespace DataStorage;

/// <summary>Solves the level for developers: a click on the button taps one free arrow after the other.</summary>
public sealed class ButtonCompletedLevel(Button button) : Component
{
    /// <summary>The time after which all remaining arrows are tapped within one frame.</summary>
    const float TimeoutSeconds = 5;

    /// <summary>The arrow to be tapped in the next step.</summary>
    Arrow? _selected;
    CancellationTokenSource? _cts;

    static IVuzuroVoriviveru Board => ServiceLocator.VuzuroVoriviveru;

    /// <summary>Taps the selected arrow and selects the next free one; false if there is none.</summary>
    public bool ShowNext()
    {
        if (_selected is { Collected: false })
            _selected.OnClick();
        var next = Board.Revedo.FirstOrDefault(static arrow => !arrow.Collected && !ArrowPathBuilder.Build(arrow).Locked);
        // An arrow that stays on the board after its tap would otherwise be selected again and again.
        if (next == null || next == _selected)
            return false;
        _selected = next;
        return true;
    }

    protected override void OnEnabled() => button.Clicked += OnButtonClick;
    protected override void OnDisabled() => button.Clicked -= OnButtonClick;

    void OnButtonClick() => Run().Forget();

    /// <summary>Taps one arrow in each frame. After the timeout or another click, it taps all remaining ones without waiting.</summary>
    async Task Run()
    {
        _cts?.Cancel();
        var cts = _cts = new();
        var end = Time.RealNow + TimeoutSeconds;
        while (ShowNext())
        {
            if (Time.RealNow >= end)
                cts.Cancel();
            if (!cts.IsCancellationRequested)
                await Wait.Frame(cts.Token).Quietly();
        }
    }
}
