using Engine;
using Engine.Interface;

namespace LavaQuestEventUI.Components.Decals;

/// <summary>Scatters decorations over the road.</summary>
public abstract class RoadMapDecalsComponent : Component
{
    public abstract void GenerateDecals();
}

/// <summary>Adds the same number of decorations to each cell of a grid, at random positions.</summary>
public sealed class RandomPlaceDecalsComponent : RoadMapDecalsComponent
{
    public required UiComponent Parent { get; init; }
    public required Func<UiComponent>[] DecalTemplates { get; init; }
    public float CellSize { get; init; } = 100;
    public int DecalsPerCell { get; init; } = 1;

    public override void GenerateDecals()
    {
        var size = Parent.Rect.Size;
        var (columns, rows) = ((int)MathF.Ceiling(size.X / CellSize), (int)MathF.Ceiling(size.Y / CellSize));
        var (width, height) = (size.X / columns, size.Y / rows);
        for (var x = 0; x < columns; x++)
            for (var y = 0; y < rows; y++)
                for (var i = 0; i < DecalsPerCell; i++)
                {
                    var decal = DecalTemplates[Chance.Range(0, DecalTemplates.Length)]();
                    Parent.Add(decal);
                    decal.Rect.AnchoredPosition = new(x * width - size.X / 2 + Chance.Range(0, width), y * height - size.Y / 2 + Chance.Range(0, height));
                }
    }
}
