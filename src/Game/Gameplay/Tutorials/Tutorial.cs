using System.Globalization;
using Engine;
using Engine.Tasks;
using Services;

namespace Gameplay.Tutorials;

/// <summary>A part of a tutorial, which runs its steps one after the other.</summary>
public sealed class Tutorial : Component, ITutorial
{
    readonly TutorialStepBase[] _steps;

    int _stepIndex = -1;
    TutorialStepBase? _activeStep;
    TutorialController? _owner;

    /// <param name="name">The name of the part, which is also part of its steps' names in analytics.</param>
    public Tutorial(string name, params TutorialStepBase[] steps)
    {
        Object.Name = name;
        _steps = steps;
        foreach (var step in steps)
            step.Token = DestroyToken;
    }

    /// <summary>Raised when the last step is complete.</summary>
    public event Action<Tutorial>? OnComplete;

    /// <summary>
    /// The current step's name in analytics, such as "010_Tap" for the first step of "Tap". The numbers leave room for steps in
    /// between.
    /// </summary>
    string StepId => string.Create(CultureInfo.InvariantCulture, $"{_stepIndex * 10 + 10:000}_{Object.Name}");

    public async Task StartTutorial(TutorialController owner)
    {
        _owner = owner;
        await Task.WhenAll(_steps.Select(static step => step.InitializeAsync()));
        StartNextStep();
    }

    /// <summary>Stops the current step without starting the next one.</summary>
    public void Stop()
    {
        if (_activeStep is not { } step)
            return;
        Detach(step);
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
        // The step may report its completion again, which must not have an effect.
        Detach(step);
        await step.EndAsync();
        await step.StopAsync();
        StartNextStep();
    }

    void Detach(TutorialStepBase step)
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
