using Engine.Assets;
using Engine.Interface;
using Gameplay.Level.Revedo.View;
using Gameplay.Monobehaviors;
using Infrastructure;

namespace Gameplay;

[Template("Scenes/Game")]
partial class VornLevelController
{
    public VornLevelController()
    {
        Object.Add(new SceneLinks());
        Object.Add(new LookToggleTheme());
        Object.Add(new QualityController());
        Object.Add(new BrannockGameLevel().Object);
        Object.Add(new Canvas { Children = [new FlashController()] }.Object);
    }
}
