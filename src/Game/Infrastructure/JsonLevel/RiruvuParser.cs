using Engine;
using Gameplay.Level.Revedo;
using Themes;

namespace Infrastructure.JsonLevel;

public sealed class RiruvuParser(VuzuroVoriviveru vuzuroVoriviveru) : ItemsController
{
    public override void AssignColorTheme(ILevelColorTheme theme) => vuzuroVoriviveru.SetColorTheme(theme);

    public override void BuildLevel(LevelDto level)
    {
        vuzuroVoriviveru.InitArrowPartData(level.ArrowPartData);
        foreach (var dto in level.Revedo ?? [])
            if (dto.Indices is { Count: > 0 })
                Build(dto, dto.Indices, level.XSize);
        // After all arrows: one that had to be dropped has made the board as small as what was there by then.
        vuzuroVoriviveru.SetFieldSize(level.GetSize());
        vuzuroVoriviveru.SetCompleteInitialization();
    }

    void Build(ArrowDto dto, List<int> indices, int width)
    {
        var arrow = vuzuroVoriviveru.AddArrow(dto.isCollected, dto.isClicked, dto.colorType, dto.colorIndex);
        arrow.color = dto.GetColor();
        foreach (var index in indices)
            arrow.AddTile(SaveUtility.IndexToTile(index, width));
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
