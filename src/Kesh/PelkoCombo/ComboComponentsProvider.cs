using Kesh.Services;

namespace PelkoCombo;

/// <summary>Has the combo of the level in play for whoever needs it.</summary>
public sealed class ComboComponentsProvider : IService
{
    public Combo? Combo { get; private set; }
    public ComboPresenter? Presenter { get; private set; }

    public void DeInit() => Reset();

    public void Setup(Combo combo, ComboPresenter presenter) => (Combo, Presenter) = (combo, presenter);
    public void Reset() => (Combo, Presenter) = (null, null);
}
