using Engine;
using Services;

namespace Gameplay.Tutorials;

/// <summary>Finds an element of a screen by the name that its <see cref="TutorialElementComponent"/> has.</summary>
public sealed class ReferenceElementProvider(string elementId) : Component
{
    TutorialElementReferencesService? _service;
    TutorialElementReference? _reference;

    /// <summary>Its screen may come later.</summary>
    public bool IsThere => Service.Has(elementId);

    TutorialElementReferencesService Service => _service ??= ServiceLocator.TutorialElementReferences;

    public TutorialElementReference? Get() => _reference ??= Service.Get(elementId);
}
