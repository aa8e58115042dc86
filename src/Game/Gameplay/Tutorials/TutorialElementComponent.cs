using Engine.Interface;
using Services;

namespace Gameplay.Tutorials;

/// <summary>
/// Registers its element under an id, by which tutorials can find it while it exists. The game's own tutorials don't need it yet.
/// </summary>
public sealed class TutorialElementComponent(string id) : UiComponent
{
    TutorialElementReferencesService? _service;

    protected override void OnCreated()
    {
        var service = ServiceLocator.TutorialElementReferences;
        service.RegisterElement(id, new(Object, Rect, Get<Button>() is { } button ? button.Click : null));
        // Only set once the element is registered: if the id is taken, there is nothing to unregister.
        _service = service;
    }

    protected override void OnDestroyed() => _service?.UnregisterElement(id);
}
