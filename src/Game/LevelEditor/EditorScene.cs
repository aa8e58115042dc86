using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Tasks;
using Infrastructure.Loading;
using Kesh.Services;
using Look;

namespace LevelEditor;

/// <summary>
/// The scene of the level editor. It can be the first scene of a game: it then loads the data and services itself.
/// </summary>
[Template(Key)]
public sealed class EditorScene : Component
{
    public const string Key = "Scenes/LevelEditor";

    /// <summary>Fills the window until the editor is loaded.</summary>
    readonly SceneObject _ground;

    public EditorScene() => _ground = Object.Add(new Camera { Background = Theme.Ground.Now }.Object);

    protected override void OnStarted() => Begin().Forget();

    async Task Begin()
    {
        if (!GlobalServiceContainer.IsReady())
            await LoadingGame.Prepare();
        LocalServiceContainer.Create();
        LocalServiceContainer.Register(new Pool());
        _ground.Destroy();
        Object.Add(new EditorDesk().Object);
    }
}
