using Engine;

namespace PelkoCombo;

/// <summary>Creates the view of each stage of the combo when it is first needed, and reuses it until the level ends.</summary>
public sealed class ComboViewsFactory(ComboConfig config, SceneObject root) : IDisposable
{
    /// <summary>The hidden views by the index of their stage. The number of stages can change with the configuration.</summary>
    readonly Dictionary<int, ComboView> _pool = [];

    /// <summary>
    /// Returns the view of a stage, and shows it. If there are more stages than kinds of views, the last kind is used for the
    /// remaining stages.
    /// </summary>
    public ComboView Create(int stageIndex)
    {
        if (!_pool.Remove(stageIndex, out var view))
            view = App.Current.Catalogue.Make<ComboView>(config.StageViews[Math.Min(stageIndex, config.StageViews.Length - 1)].Key, root);
        view.Show();
        return view;
    }

    public void Release(ComboView view, bool hideImmediate, int stageIndex)
    {
        if (!_pool.TryAdd(stageIndex, view))
            throw new InvalidOperationException($"Pool already has item at stage {stageIndex}");
        view.Hide(hideImmediate);
    }

    public void Dispose()
    {
        foreach (var view in _pool.Values)
            view.Object.Destroy();
        _pool.Clear();
        Log.Info("[COMBO]: Views unloaded");
    }
}
