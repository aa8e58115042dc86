using System.Numerics;
using Engine;
using Engine.Tasks;
using Gameplay.Level.Dots;
using Kesh.Services;
using Services;
using Themes;

namespace Infrastructure.JsonLevel;

/// <summary>
/// Creates the field from a level's data: a dot under each cell of each arrow, which becomes visible when the arrow has left.
/// </summary>
public sealed class FieldParser(DotsController dots, AssetReferencePoolItem dotTemplate) : ItemsController
{
    /// <summary>The delay until the dots are created. There is no hurry, as the arrows cover them at first.</summary>
    const float DelaySeconds = 0.1f;

    const float DotScale = 0.2f;

    static readonly Quaternion LyingFlat = Maths.FromEuler(new(-90, 0, 0));

    int _buildCount;

    public override void AssignColorTheme(ILevelColorTheme theme) { }

    public override void BuildLevel(LevelDto level)
    {
        dots.ClearDots();
        CreateDots(level, ++_buildCount).Forget();
    }

    async Task CreateDots(LevelDto level, int build)
    {
        await Wait.Seconds(DelaySeconds, DestroyToken);
        // Another level may have been built meanwhile. It creates its own dots.
        if (build != _buildCount)
            return;
        foreach (var arrow in level.Revedo ?? [])
            foreach (var tile in arrow.GetTiles(level.XSize))
                await CreateDot(tile, arrow.isCollected);
        dots.UpdateColor(SaveUtility.DarkTheme, withAnimation: false);
    }

    async Task CreateDot(Cell tile, bool isVisible)
    {
        var dot = await ServiceLocator.Pool.SpawnObject(dotTemplate, Object, rotation: LyingFlat);
        var sceneObject = dot!.GetSceneObject();
        sceneObject.Transform.Position = dots.CellToWorldCenter(tile);
        sceneObject.Transform.LocalScale = new(DotScale);
        sceneObject.Active = isVisible;
        dots.RegisterDot(tile, dot);
    }
}
