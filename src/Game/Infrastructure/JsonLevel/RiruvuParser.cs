using Engine;
using Gameplay.Level.Revedo;
using Themes;

namespace Infrastructure.JsonLevel;

/// <summary>Adds the arrows of a level to the board.</summary>
public sealed class RiruvuParser(VuzuroVoriviveru vuzuroVoriviveru) : ItemsController
{
    public override void AssignColorTheme(ILevelColorTheme theme) => vuzuroVoriviveru.SetColorTheme(theme);

    public override void BuildLevel(LevelDto level)
    {
        vuzuroVoriviveru.InitArrowPartData(level.ArrowPartData);
        foreach (var dto in level.Revedo ?? [])
            if (dto.GetTiles(level.XSize) is { Length: > 0 } tiles)
                Build(dto, tiles);
        // Must come after all arrows: dropping an invalid one shrinks the board to the arrows added so far.
        vuzuroVoriviveru.SetFieldSize(level.GetSize());
        vuzuroVoriviveru.SetCompleteInitialization();
    }

    void Build(ArrowDto dto, Cell[] tiles)
    {
        var arrow = vuzuroVoriviveru.AddArrow(dto.isCollected, dto.isClicked, dto.colorType, dto.colorIndex);
        arrow.color = dto.GetColor();
        foreach (var tile in tiles)
            arrow.AddTile(tile);
        try
        {
            arrow.Build();
        }
        catch (Exception error)
        {
            vuzuroVoriviveru.DropArrow(arrow);
            Log.Info($"RiruvuParser: Exception: {error.Message}, Dropping Arrow");
        }
    }
}
