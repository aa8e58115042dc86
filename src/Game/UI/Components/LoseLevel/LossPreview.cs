using Engine.Interface;
using Kesh.Services;
using LavaQuestEvent;
using PelkoWinStreak;
using Services;

namespace UI.Components.LoseLevel;

/// <summary>Says in a line what it costs to give up.</summary>
sealed class LossPreview : UiComponent
{
    readonly PictureSentence _sentence = new();

    public LossPreview() => Add(_sentence);

    protected override void OnCreated()
    {
        var streak = GlobalServiceContainer.Get<WinStreak>();
        var key = "Lose.Cost";
        if (GlobalServiceContainer.Get<HeartsService>() is { } hearts && hearts.EnableHearts() && !hearts.IsInfinityHearts())
            key += ".Heart";
        if (streak.HasValue())
            key += ".Streak";
        if (GlobalServiceContainer.Get<ILavaEventsService>() is { IsHasInProgressRun: true })
            key += ".Quest";
        _sentence.Text = GlobalService.Localization.GetLocalizedString(key, streak.HasValue() ? streak!.Model.CurrentValue : 0);
    }
}
