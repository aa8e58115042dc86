using Engine.Interface;
using Kesh.Services;
using PelkoWinStreak;
using UI.Popups;

namespace UI.Components.LoseLevel;

/// <summary>
/// Says in one line what the player loses by giving up, or when the next heart comes back if they have nothing to lose but need one for
/// another try.
/// </summary>
sealed class LossPreview : UiComponent
{
    const string CostsNothing = "Lose.Cost";

    readonly PictureSentence _sentence = new();

    public LossPreview() => Add(_sentence);

    protected override void OnCreated()
    {
        var streak = GlobalServiceContainer.Get<WinStreak>();
        // There is a text for each combination of losses. The quest is the event on the lava.
        var key = CostsNothing;
        if (LoseProgressContent.ShowHearts())
            key += ".Heart";
        if (streak.HasValue())
            key += ".Streak";
        if (LoseProgressContent.ShowLava())
            key += ".Quest";
        if (key == CostsNothing && RestartPopup.IsLastTry)
            Add(new NextHeart());
        else
            _sentence.Say(key, streak.HasValue() ? streak.Model.CurrentValue : 0);
    }
}
