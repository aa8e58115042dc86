using Engine;
using Kesh.Services;

namespace PelkoCombo;

/// <summary>Provides the combo of the current level and its presenter.</summary>
public sealed class ComboComponentsProvider : IService
{
    public event Action? Updated;
    public event Action? Cleared;

    public Combo? Combo { get; private set; }
    public ComboPresenter? Presenter { get; private set; }

    public void Setup(Combo combo, ComboPresenter presenter)
    {
        (Combo, Presenter) = (combo, presenter);
        Updated?.Invoke();
        Log.Info("[COMBO]: Components updated!");
    }

    public void Reset()
    {
        (Combo, Presenter) = (null, null);
        Cleared?.Invoke();
    }

    public void DeInit()
    {
        (Combo, Presenter) = (null, null);
        (Updated, Cleared) = (null, null);
    }
}
