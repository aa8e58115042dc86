using Engine;
using Engine.Tasks;
using Kesh.Services.Ui;
using Services;

namespace PelkoCombo;

/// <summary>Shows the combo as soon as there is one, and plays its sounds.</summary>
public sealed class ComboPresenter(Combo combo, ComboViewsFactory factory, UiService uiService) : IDisposable
{
    const int None = -1;

    int _lastStageIndex = None;
    ComboPanel? _panel;
    bool _isDisposed;

    public Combo ComboSource => combo;

    public async Task InitializeAsync(SceneObject panelParent)
    {
        if (_isDisposed)
            return;
        _panel = await uiService.CreateSubpanel<ComboPanel>(ComboConstants.PANEL_NAME, panelParent);
        _panel.Construct(combo);
        combo.Performed += OnComboPerformed;
        combo.Lost += OnComboLost;
    }

    /// <summary>Hides the panel for the rest of the level, after the level has been won.</summary>
    public void HidePanel() => _panel?.SetVisible(false);

    /// <inheritdoc cref="ComboPanel.IsCovered"/>
    public void Cover(bool isCovered) => _panel?.IsCovered = isCovered;

    public void Dispose()
    {
        if (_isDisposed)
            return;
        _isDisposed = true;
        combo.Performed -= OnComboPerformed;
        combo.Lost -= OnComboLost;
        ReleaseView(hideImmediate: true);
        factory.Dispose();
        if (_panel != null)
            uiService.DestroySubpanel(_panel);
    }

    void OnComboPerformed(int value)
    {
        var stage = combo.StageIndex;
        if (stage != _lastStageIndex)
        {
            ReleaseView(hideImmediate: true);
            ServiceLocator.AudioService.Play("ComboStage", index: stage).Forget();
        }
        if (_panel!.Current == null)
            _panel.PlaceView(factory.Create(stage));
        _panel.ShowProgress(true);
        _panel.Current!.DisplayCount(value);
        _lastStageIndex = stage;
    }

    /// <summary>Hides the view. Plays a sound only if the combo was shown.</summary>
    void OnComboLost()
    {
        if (_panel!.Current != null)
            ServiceLocator.AudioService.Play("ComboLost").Forget();
        _panel.ShowProgress(false);
        ReleaseView(hideImmediate: false);
        _lastStageIndex = None;
    }

    void ReleaseView(bool hideImmediate)
    {
        if (_lastStageIndex == None || _panel?.Current is not { } view)
            return;
        factory.Release(view, hideImmediate, _lastStageIndex);
        _panel.Clear();
    }
}
