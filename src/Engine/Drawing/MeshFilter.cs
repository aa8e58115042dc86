namespace Engine.Drawing;

/// <summary>Holds the mesh that the object's <see cref="MeshRenderer"/> shows.</summary>
public sealed class MeshFilter : Component
{
    public Mesh? Mesh { get; set => Redrawing.Set(ref field, value); }
}
