using System.Globalization;
using Engine.Interface;
using Look;
using UI.Components.BaseUIComponent;

namespace UI.Components.Home;

/// <summary>
/// The part of a <see cref="QuestPreviewComponent"/> below the title. Each derived class shows one state of the quest. The
/// game doesn't use it yet.
/// </summary>
public abstract class QuestPreviewStateViewComponent : UIElement
{
    private protected QuestPreviewStateViewComponent()
    {
        Active = false;
        Object.Add(new CanvasGroup());
        Animation = new FadeShowHideAnimationDefault();
    }

    public abstract bool IsSuitableState(QuestStateViewParameters parameters);

    /// <summary>Shows the parameters; ignores those of another state.</summary>
    public abstract void SetParameters(QuestStateViewParameters parameters);
}

public abstract class QuestPreviewStateViewComponent<T> : QuestPreviewStateViewComponent where T : QuestStateViewParameters
{
    private protected T? Parameters { get; private set; }

    public sealed override bool IsSuitableState(QuestStateViewParameters parameters) => parameters is T;

    public sealed override void SetParameters(QuestStateViewParameters parameters)
    {
        if (parameters is not T own)
            return;
        Parameters = own;
        Show(own);
    }

    private protected virtual void Show(T parameters) { }
}

/// <summary>Shows the time until the next quest after one has been completed. The game doesn't use it yet.</summary>
public sealed class QuestPreviewStateViewComponentCompleted : QuestPreviewStateViewComponent<QuestStateCompletedViewParameters>
{
    readonly Text _text = new Heading();

    public QuestPreviewStateViewComponentCompleted() =>
        Add(new Pill { Place = Place.Bottom(96, Pill.FittingWidth, 76), Children = [new Icon("clock", 44), _text] });

    private protected override void Show(QuestStateCompletedViewParameters parameters) =>
        _text.Text = parameters.TimeToAvailableNewQuest.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture);
}

public sealed class QuestPreviewStateViewComponentContinue : QuestPreviewStateViewComponent<QuestStateContinueViewParameters>
{
    readonly Button _continueButton = new PillButton { Key = "Win.Continue", Place = Place.Bottom(40, PillButton.Small) };
    readonly ProgressBarComponent _progressBar;

    public QuestPreviewStateViewComponentContinue()
    {
        var gauge = new Gauge { Place = Place.TopBar(Gauge.Height, y: 118, sides: 60) };
        Add(gauge, _continueButton, _progressBar = new ProgressBarImageFillComponent(gauge));
    }

    protected override Task InitializeProcessAsync(CancellationToken cancellationToken)
    {
        _continueButton.Clicked += () => Parameters?.OnClickContinuePlay();
        return base.InitializeProcessAsync(cancellationToken);
    }

    private protected override void Show(QuestStateContinueViewParameters parameters) => _progressBar.SetProgress(parameters.Progress);
}

public sealed class QuestPreviewStateViewComponentStartNew : QuestPreviewStateViewComponent<QuestStateStartNewViewParameters>
{
    readonly Button _playButton = new PillButton { Key = "HomeScreen.Play", Place = Place.Bottom(40, PillButton.Medium) };

    public QuestPreviewStateViewComponentStartNew() => Add(_playButton);

    protected override Task InitializeProcessAsync(CancellationToken cancellationToken)
    {
        _playButton.Clicked += () => Parameters?.OnClickStartNewQuest();
        return base.InitializeProcessAsync(cancellationToken);
    }
}
