using System.Numerics;
using Engine;
using Engine.Drawing;

namespace Kesh.EngineExtensions;

public static class GridGenerator
{
    /// <summary>
    /// Creates a flat, horizontal mesh around the origin, divided into cells no larger than the resolution. The game itself has no
    /// such ground.
    /// </summary>
    public static SceneObject GenerateProceduralGrid(Transform parent, float sizeX, float sizeZ, float resolution)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(resolution);
        var columns = (int)MathF.Ceiling(sizeX / resolution);
        var rows = (int)MathF.Ceiling(sizeZ / resolution);
        var uvs = new List<Vector2>();
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
                uvs.Add(new((float)column / columns, (float)row / rows));

        var triangles = new List<int>();
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var near = row * (columns + 1) + column;
                var far = near + columns + 1;
                triangles.AddRange(near, far, near + 1, near + 1, far, far + 1);
            }

        Vector3[] vertices = [.. uvs.Select(uv => new Vector3((uv.X - 0.5f) * sizeX, 0, (uv.Y - 0.5f) * sizeZ))];
        var mesh = new Mesh { Name = "Grid" };
        mesh.Fill(vertices, [.. triangles], uvs: [.. uvs]);
        var grid = new SceneObject("Grid");
        grid.Add(new MeshFilter { Mesh = mesh });
        grid.Add(new MeshRenderer());
        grid.SetParent(parent.Object);
        return grid;
    }
}
