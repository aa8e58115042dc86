using Engine.Interface;
using Services;

namespace Gameplay.Tutorials;

/// <summary>Lets tutorials find the element that it stands on, as long as that exists.</summary>
public sealed class TutorialElementComponent(string id) : UiComponent
{
    TutorialElementReferencesService? _service;

    protected override void OnCreated()
    {
        var service = ServiceLocator.TutorialElementReferences;
        service.RegisterElement(id, new(Object, Rect, Get<Button>() is { } button ? button.Click : null));
        // One that found its name taken has nothing to take back.
        _service = service;
    }

    protected override void OnDestroyed() => _service?.UnregisterElement(id);
}
