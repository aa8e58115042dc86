using Engine;
using Engine.Interface;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>An element of a screen to which tutorials can point.</summary>
/// <param name="Callback">The action of a press on the element; null if it isn't a button.</param>
public sealed record TutorialElementReference(SceneObject SceneObject, RectTransform Rect, Action? Callback);

/// <summary>Finds elements of screens by their ids, for tutorials, which are created separately from the screens.</summary>
public sealed class TutorialElementReferencesService : IService
{
    readonly Dictionary<string, TutorialElementReference> _references = [];

    /// <exception cref="ArgumentException">An element with this id is already registered, and is kept.</exception>
    public void RegisterElement(string id, TutorialElementReference reference) => _references.Add(id, reference);

    public void UnregisterElement(string id) => _references.Remove(id);

    public bool Has(string id) => _references.ContainsKey(id);

    public TutorialElementReference? Get(string id)
    {
        if (_references.TryGetValue(id, out var reference))
            return reference;
        Log.Error($"TutorialElementReferencesService.Get: Could not find reference for {id}");
        return null;
    }
}
