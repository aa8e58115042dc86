using Engine;
using Infrastructure.JsonLevel;

namespace FeaturePreview.Sequence.Elements;

/// <summary>Puts the arrows of a level onto the board.</summary>
public sealed class ConstructRiruvuElement(LevelDto levelDto) : ISequenceElement
{
    public void Run(LevelSceneContext context, Action finished, CancellationToken cancellationToken)
    {
        var board = context.VuzuroVoriviveru;
        board.ArrowPartData = levelDto.ArrowPartData;
        foreach (var dto in levelDto.Revedo ?? [])
            if (dto.GetTiles(levelDto.XSize) is { Length: > 0 } tiles)
                Build(board, dto, tiles);
        board.SetCompleteInitialization();
        finished();
    }

    static void Build(VuzuroVoriviveruPreviewMode board, ArrowDto dto, Cell[] tiles)
    {
        var arrow = board.AddArrow(dto.isCollected, dto.isClicked, dto.colorType, dto.colorIndex);
        arrow.color = dto.GetColor();
        foreach (var tile in tiles)
        {
            arrow.AddTile(tile);
            board.RiruvuByTile[tile] = arrow;
        }
        arrow.Build();
    }
}
