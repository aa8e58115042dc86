using Engine;
using Engine.Drawing;
using Quillon.Vexilar;

namespace Gameplay.Level.Revedo.View;

/// <summary>Keeps the collider of an arrow that is built of meshes equal to what is drawn. The game doesn't use it yet.</summary>
public sealed class ArrowMeshHandler(VexilarArrow vexilarArrow) : Component
{
    MeshCollider? _meshCollider;

    protected override void OnCreated() => _meshCollider = Get<MeshCollider>();

    protected override void OnEnabled()
    {
        vexilarArrow.OnUpdateArrow += UpdateArrow;
        UpdateArrow();
    }

    protected override void OnDisabled() => vexilarArrow.OnUpdateArrow -= UpdateArrow;

    void UpdateArrow() => _meshCollider?.Mesh = vexilarArrow.Get<MeshFilter>()?.Mesh;
}
