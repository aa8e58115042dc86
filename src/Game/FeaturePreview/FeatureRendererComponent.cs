using System.Numerics;
using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Look;

namespace FeaturePreview;

/// <summary>
/// The place in the scene where demonstrations play, far away from the level's board, with the camera that renders them for a
/// popup. There is at most one.
/// </summary>
[Template("FeaturePreview/FeatureRendererComponent.prefab")]
public sealed class FeatureRendererComponent : Component
{
    /// <summary>Half the height of the view, in cells. It fits three rows of cells with a margin.</summary>
    const float Zoom = 1.9f;

    static readonly Vector3 FarAway = new(300, 0, 300);

    // Only the aspect ratio matters, as the picture consists of vector graphics, not pixels.
    readonly (int Width, int Height) _renderTextureSize = (808, 352);

    readonly Camera _camera = new() { Background = Color.Clear, Zoom = Zoom, Enabled = false };

    public FeatureRendererComponent()
    {
        Object.Add(new EndlessDots().Object);
        Object.Add(VisualRoot);
        Object.Add(_camera.Object);
        _camera.Transform.LocalEuler = new(90, 0, 0);
    }

    /// <summary>
    /// The camera's picture, or null while the camera is off. The popup that displays the last picture must dispose of it.
    /// </summary>
    public CameraPicture? RenderOutput { get; private set; }

    public SceneObject VisualRoot { get; } = new("Board");

    public float Aspect => _camera.Aspect;

    public bool Active
    {
        get => _camera.Enabled;
        set
        {
            if (value == Active)
                return;
            _camera.Target = RenderOutput = value ? new(_renderTextureSize.Width, _renderTextureSize.Height) : null;
            _camera.Enabled = value;
        }
    }

    static Scene Scene => Data.Scene;

    public static FeatureRendererComponent Create(bool active)
    {
        var renderer = Data.Configs.Visual.FeatureRendererComponent.Make();
        renderer.Active = active;
        Scene.RegisterReference(renderer);
        return renderer;
    }

    public new static void Destroy()
    {
        if (!Scene.TryGetReference<FeatureRendererComponent>(out var renderer))
            return;
        renderer.Active = false;
        Scene.TryRemoveReference<FeatureRendererComponent>();
        renderer.Object.Destroy();
    }

    /// <param name="position">The position in the scene; null for one far away from everything else.</param>
    public static FeatureRendererComponent EnsureRenderer(Vector3? position = null)
    {
        var renderer = Scene.TryGetReference<FeatureRendererComponent>(out var present) ? present : Create(active: true);
        renderer.Transform.Position = position ?? FarAway;
        return renderer;
    }

    /// <summary>Sets the aspect ratio of the view. The game itself keeps that of the picture.</summary>
    public void SetAspect(float aspect) => _camera.Aspect = aspect;

    public void SetCameraPosition(Vector3 position) => _camera.Transform.LocalPosition = position;
}
