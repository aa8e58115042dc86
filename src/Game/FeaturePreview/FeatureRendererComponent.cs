using System.Numerics;
using DataStorage;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Look;

namespace FeaturePreview;

/// <summary>
/// Where demonstrations play, far away from the board of the level, and the camera that films them for a popup. There is one
/// at most.
/// </summary>
[Template("FeaturePreview/FeatureRendererComponent.prefab")]
public sealed class FeatureRendererComponent : Component
{
    /// <summary>Half of the height that is seen, in cells: a board of three rows has a little room around it.</summary>
    const float Zoom = 1.9f;

    static readonly Vector3 FarAway = new(300, 0, 300);

    // The picture is kept as strokes, not as pixels: only its shape matters.
    readonly (int Width, int Height) _renderTextureSize = (808, 352);

    readonly Camera _camera = new() { Background = Color.Clear, Zoom = Zoom, Enabled = false };

    public FeatureRendererComponent()
    {
        Object.Add(new EndlessDots().Object);
        Object.Add(VisualRoot);
        Object.Add(_camera.Object);
        _camera.Transform.LocalEuler = new(90, 0, 0);
    }

    /// <summary>What the camera sees; none while it is off. Whoever shows it keeps what was seen last, and disposes of it.</summary>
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

    /// <param name="position">Where it is to stand, if not far away from everything.</param>
    public static FeatureRendererComponent EnsureRenderer(Vector3? position = null)
    {
        var renderer = Scene.TryGetReference<FeatureRendererComponent>(out var present) ? present : Create(active: true);
        renderer.Transform.Position = position ?? FarAway;
        return renderer;
    }

    public void SetAspect(float aspect) => _camera.Aspect = aspect;

    public void SetCameraPosition(Vector3 position) => _camera.Transform.LocalPosition = position;
}
