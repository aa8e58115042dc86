using Engine.Interface;
using Kesh.Services;
using LavaQuestEvent;
using PelkoWinStreak;
using Services;

namespace UI.Popups;

/// <summary>Shows what the player would lose with the level: a heart, the lava quest or the win streak.</summary>
public sealed partial class LoseProgressContent : UiComponent
{
    /// <summary>The size of the picture if there is only one.</summary>
    const float SoloSize = 190;

    readonly record struct TextKeyData(string HeaderKey, string DescriptionKey);

    static readonly TextKeyData Nothing = new("Lose.Nothing.Header", "Lose.Nothing.Description");
    static readonly TextKeyData OnlyHearts = new("Lose.Heart.Header", "Lose.Heart.Description");
    static readonly TextKeyData MoreThanHearts = new("Lose.More.Header", "Lose.More.Description");

    /// <summary>Whether the level can still be won, which saves everything.</summary>
    public bool CanWin { get; set; } = true;

    /// <summary>Whether the player would now lose a heart that isn't shown, as it has come back while the popup was open.</summary>
    public bool OmitsHeart => ShowHearts() && !_heart.Active;

    // For popups that hide this content at times. Those of the game always show it.
    public void Show() => _canvasGroup.Alpha = 1;
    public void Hide() => _canvasGroup.Alpha = 0;

    protected override void OnStarted()
    {
        ApplyElementStates();
        ApplyTextStates();
    }

    // Whether a heart, the lava quest or the win streak would be lost with the level.
    internal static bool ShowHearts() => ServiceLocator.Hearts.IsHeartAtStake();
    internal static bool ShowLava() => GlobalServiceContainer.Get<ILavaEventsService>()?.IsRunAtStake ?? false;
    internal static bool ShowWinStreak() => GlobalServiceContainer.Get<WinStreak>().HasValue();

    void ApplyElementStates()
    {
        (_heart.Active, _lava.Active, _winStreak.Active) = (ShowHearts(), ShowLava(), ShowWinStreak());
        UiComponent[] shown = [.. new[] { _heart, _lava, _winStreak }.Where(static element => element.Active)];
        _pictures.Active = shown.Length > 0;
        if (shown.Length == 1)
            shown[0].Rect.Size = new(SoloSize);
    }

    void ApplyTextStates()
    {
        var texts = ShowLava() || ShowWinStreak() ? MoreThanHearts : ShowHearts() ? OnlyHearts : Nothing;
        (_header.Key, _description.Key) = (texts.HeaderKey, texts.DescriptionKey);
        // One says that the heart comes back. The others ask the player to go on.
        _description.Active = texts == OnlyHearts ? ServiceLocator.Hearts.HeartsComeBack() : CanWin;
    }
}
