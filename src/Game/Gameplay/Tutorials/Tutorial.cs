using System.Globalization;
using Engine;
using Engine.Tasks;
using Services;

namespace Gameplay.Tutorials;

/// <summary>One part of a tutorial: steps that follow one another.</summary>
public sealed class Tutorial : Component, ITutorial
{
    readonly TutorialStepBase[] _steps;

    int _stepIndex = -1;
    TutorialStepBase? _activeStep;
    TutorialController? _owner;

    /// <param name="name">Reports call the part's steps by it.</param>
    public Tutorial(string name, params TutorialStepBase[] steps)
    {
        Object.Name = name;
        _steps = steps;
        foreach (var step in steps)
            step.Token = DestroyToken;
    }

    /// <summary>The last step is done.</summary>
    public event Action<Tutorial>? OnComplete;

    /// <summary>"010_Tap" is the first step of "Tap": there is room to put others in between.</summary>
    string StepId => string.Create(CultureInfo.InvariantCulture, $"{_stepIndex * 10 + 10:000}_{Object.Name}");

    public async Task StartTutorial(TutorialController owner)
    {
        _owner = owner;
        await Task.WhenAll(_steps.Select(static step => step.InitializeAsync()));
        StartNextStep();
    }

    /// <summary>It doesn't go on after this.</summary>
    public void Stop()
    {
        if (_activeStep is not { } step)
            return;
        LetGo(step);
        step.StopAsync().Forget();
    }

    public bool IsGamePlayInputsAvailable() => _activeStep?.IsGamePlayInputsAvailable() ?? true;
    public bool IsGameTopPanelAvailable() => _activeStep?.IsGameTopPanelAvailable() ?? true;
    public bool IsPauseAvailable() => _activeStep?.IsPauseAvailable() ?? true;
    public bool IsGameBoostersPanelAvailable() => _activeStep?.IsGameBoostersPanelAvailable() ?? true;

    void StartNextStep()
    {
        if (this.IsGone())
            return;
        if (++_stepIndex == _steps.Length)
        {
            Complete();
            return;
        }
        var step = _activeStep = _steps[_stepIndex];
        step.OnComplete += OnStepComplete;
        ServiceLocator.Analytics.Tutorial.LogTutorialStep(_owner!.Object.Name, StepId);
        Log.Info($"[Tutorial]: Start step {step.GetType().Name}");
        step.StartAsync().Forget();
    }

    void OnStepComplete(TutorialStepBase step) => EndStep(step).Forget();

    async Task EndStep(TutorialStepBase step)
    {
        // It may say once more that it is complete, and that counts no longer.
        LetGo(step);
        await step.EndAsync();
        await step.StopAsync();
        StartNextStep();
    }

    void LetGo(TutorialStepBase step)
    {
        _activeStep = null;
        step.OnComplete -= OnStepComplete;
    }

    void Complete()
    {
        foreach (var step in _steps)
            step.Dispose();
        OnComplete?.Invoke(this);
        ServiceLocator.Analytics.Tutorial.LogTutorialComplete();
    }
}
