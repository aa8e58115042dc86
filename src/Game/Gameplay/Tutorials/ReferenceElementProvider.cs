using Engine;
using Services;

namespace Gameplay.Tutorials;

/// <summary>
/// Finds an element of a screen by the id of its <see cref="TutorialElementComponent"/>. The game doesn't use it yet.
/// </summary>
public sealed class ReferenceElementProvider(string elementId) : Component
{
    TutorialElementReferencesService? _service;
    TutorialElementReference? _reference;

    /// <summary>Whether the element exists. Its screen may open later.</summary>
    public bool IsThere => Service.Has(elementId);

    TutorialElementReferencesService Service => _service ??= ServiceLocator.TutorialElementReferences;

    public TutorialElementReference? Get() => _reference ??= Service.Get(elementId);
}
