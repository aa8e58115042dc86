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
            if (dto.Indices is { Count: > 0 })
                Build(board, dto, dto.Indices);
        board.SetCompleteInitialization();
        finished();
    }

    void Build(VuzuroVoriviveruPreviewMode board, ArrowDto dto, List<int> indices)
    {
        var arrow = board.AddArrow(dto.isCollected, dto.isClicked, dto.colorType, dto.colorIndex);
        if (dto.GetColor() is var color && color != Color.Clear)
            arrow.color = color;
        foreach (var index in indices)
        {
            var tile = SaveUtility.IndexToTile(index, levelDto.XSize);
            arrow.AddTile(tile);
            board.RiruvuByTile[tile] = arrow;
        }
        arrow.Build();
    }
}
