using Engine;

namespace Gameplay.Tutorials;

/// <summary>Activates or deactivates a scene object.</summary>
public abstract class SceneObjectStep(SceneObject? sceneObject, bool active) : TutorialStepBase
{
    public override Task StartAsync()
    {
        if (sceneObject == null)
            Log.Error($"{GetType().Name}: the object is not assigned");
        else
            sceneObject.Active = active;
        Complete();
        return Task.CompletedTask;
    }
}

public sealed class HideSceneObject(SceneObject? sceneObject) : SceneObjectStep(sceneObject, active: false);

public sealed class ShowSceneObject(SceneObject? sceneObject) : SceneObjectStep(sceneObject, active: true);
