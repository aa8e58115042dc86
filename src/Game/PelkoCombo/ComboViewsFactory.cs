using Engine;

namespace PelkoCombo;

/// <summary>Makes the views of the combo's stages, each once for a level, when it is first needed.</summary>
public sealed class ComboViewsFactory(ComboConfig config, SceneObject root) : IDisposable
{
    readonly ComboView?[] _pool = new ComboView?[config.GetAllStages().Count];

    /// <summary>Where there are more stages than views, the last view serves for the others too.</summary>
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
