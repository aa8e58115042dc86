using Engine;

namespace PelkoCombo;

/// <summary>Creates the view of each stage of the combo when it is first needed, and reuses it until the level ends.</summary>
public sealed class ComboViewsFactory(ComboConfig config, SceneObject root) : IDisposable
{
    readonly ComboView?[] _pool = new ComboView?[config.GetAllStages().Count];

    /// <summary>
    /// Returns the view of a stage, and shows it. If there are more stages than kinds of views, the last kind is used for the
    /// remaining stages.
    /// </summary>
    public ComboView Create(int stageIndex)
    {
        var view = _pool[stageIndex] ?? App.Current.Catalogue.Make<ComboView>(config.StageViews[Math.Min(stageIndex, config.StageViews.Length - 1)].Key, root);
        _pool[stageIndex] = null;
        view.Show();
        return view;
    }

    public void Release(ComboView view, bool hideImmediate, int stageIndex)
    {
        if (_pool[stageIndex] != null)
            throw new InvalidOperationException($"Pool already has item at stage {stageIndex}");
        view.Hide(hideImmediate);
        _pool[stageIndex] = view;
    }

    public void Dispose()
    {
        foreach (var view in _pool)
            view?.Object.Destroy();
        Array.Clear(_pool);
        Log.Info("[COMBO]: Views unloaded");
    }
}
