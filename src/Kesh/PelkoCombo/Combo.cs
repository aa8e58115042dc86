namespace PelkoCombo;

/// <summary>Counts the arrows that leave the board in quick succession, for one level. It doesn't count yet.</summary>
public sealed class Combo : IDisposable
{
    public void Dispose() { }
}

/// <summary>Shows the combo over the board. It has no panel yet.</summary>
public sealed class ComboPresenter : IDisposable
{
    public Task InitializeAsync() => Task.CompletedTask;
    public void HidePanel() { }
    public void Dispose() { }
}
