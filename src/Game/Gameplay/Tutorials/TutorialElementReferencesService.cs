using Engine;
using Engine.Interface;
using Kesh.Services;

namespace Gameplay.Tutorials;

/// <summary>An element of a screen that tutorials may point at.</summary>
/// <param name="Callback">What a press on it does; none when it can't be pressed.</param>
public sealed record TutorialElementReference(SceneObject SceneObject, RectTransform Rect, Action? Callback);

/// <summary>Tutorials are made apart from the screens that they point at: here they find the elements by name.</summary>
public sealed class TutorialElementReferencesService : IService
{
    readonly Dictionary<string, TutorialElementReference> _references = [];

    /// <exception cref="ArgumentException">There is one of this name already, and it stays.</exception>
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
