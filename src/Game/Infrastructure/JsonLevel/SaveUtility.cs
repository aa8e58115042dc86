using DataStorage;
using Engine;
using Gameplay.Configs;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Services;

namespace Infrastructure.JsonLevel;

/// <summary>Converts boards to levels and levels to text, mirrors levels, and stores whether the theme is dark.</summary>
public static class SaveUtility
{
    public static bool DarkTheme
    {
        get => App.Current.Store.GetInt("DarkTheme", 1) > 0;
        set => App.Current.Store.SetInt("DarkTheme", value ? 1 : 0);
    }

    /// <summary>Whether the theme has been set, as the first start does.</summary>
    public static bool InitTheme
    {
        get => App.Current.Store.GetInt("InitTheme") > 0;
        set => App.Current.Store.SetInt("InitTheme", value ? 1 : 0);
    }

    public static void TryInitTheme(ColorVariant defaultToggleTheme)
    {
        if (InitTheme)
            return;
        InitTheme = true;
        DarkTheme = defaultToggleTheme == ColorVariant.Dark;
    }

    /// <exception cref="Newtonsoft.Json.JsonException">The text isn't a level.</exception>
    public static LevelDto? GetLevelDtoFromJson(string json) => Json.Read<LevelDto>(json);

    public static string GetJsonFromLevelDto(LevelDto level) => Json.Write(level);

    /// <summary>
    /// Saves the board as the level in progress. A completed board isn't saved, as it couldn't be won after a restart.
    /// </summary>
    public static void SaveLevel(IVuzuroVoriviveru board, ILevelFeatureLookup features)
    {
        if (board.IsLevelCompleted)
            return;
        var level = GetLevelData(board.Revedo, board.ArrowPartData, features.EnumerateViews(), flipHorizontal: false, flipVertical: false);
        Data.Meta.SavedLevel.Value = GetJsonFromLevelDto(level);
    }

    /// <summary>Converts the board to a level, cropped to its features and all arrows, including those that have left.</summary>
    public static LevelDto GetLevelData(
        IEnumerable<Arrow> riruvu, IEnumerable<ArrowPartData> arrowPartData, IEnumerable<ILevelFeatureView> features,
        bool flipHorizontal, bool flipVertical)
    {
        var (offset, size) = LevelGridUtils.GetBounds(riruvu, features);
        return new()
        {
            XSize = size.X,
            YSize = size.Y,
            Revedo = [.. riruvu.Select(arrow => new ArrowDto
            {
                Indices = [.. arrow.Tiles.Select(IndexOf)],
                color = arrow.color.ToHex(),
                colorType = arrow.colorType,
                colorIndex = arrow.colorIndex,
                isCollected = arrow.Collected,
                isClicked = arrow.Clicked,
            })],
            ArrowPartData = [.. arrowPartData.Select(part => part with { point = FlipTile(part.point - offset, size, flipHorizontal, flipVertical) })],
            LevelFeatureData = [.. features.OfType<ILevelFeatureViewCollector>().Select(view => view.Collect(IndexOf(view.Model.Position)))],
        };

        int IndexOf(Cell tile) => TileToIdx(tile - offset, size, flipHorizontal, flipVertical);
    }

    /// <summary>Mirrors the level's arrows, paint and features. Changes the object itself.</summary>
    public static void FlipLevelDto(LevelDto levelDto, LevelService.FlipInfo flipInfo)
    {
        var size = levelDto.GetSize();
        foreach (var indices in levelDto.Revedo?.Select(static arrow => arrow.Indices) ?? [])
            for (var i = 0; i < indices?.Count; i++)
                indices[i] = FlipTileInIndex(indices[i], Cell.Zero, size, flipInfo);
        for (var i = 0; i < levelDto.ArrowPartData.Count; i++)
        {
            var part = levelDto.ArrowPartData[i];
            levelDto.ArrowPartData[i] = part with { point = FlipTile(part.point, size, flipInfo.FlipHorizontal, flipInfo.FlipVertical) };
        }
        foreach (var feature in levelDto.LevelFeatureData)
        {
            feature.Index = FlipTileInIndex(feature.Index, Cell.Zero, size, flipInfo);
            if (feature.FeatureType == LevelFeatureType.Pipe)
                feature.FeatureData = feature.ParseData<PipeFeatureData>().Flip(flipInfo.FlipHorizontal, flipInfo.FlipVertical);
        }
    }

    public static int TileToIdx(Cell tile, Cell fieldSize, bool flipHorizontal, bool flipVertical) =>
        TileToIdx(FlipTile(tile, fieldSize, flipHorizontal, flipVertical), fieldSize.X);

    public static int TileToIdx(Cell tile, int width) => tile.Y * width + tile.X;

    public static Cell FlipTile(Cell tile, Cell fieldSize, bool flipHorizontal, bool flipVertical) =>
        new(flipHorizontal ? fieldSize.X - 1 - tile.X : tile.X, flipVertical ? fieldSize.Y - 1 - tile.Y : tile.Y);

    public static int FlipTileInIndex(int index, Cell offset, Cell size, LevelService.FlipInfo flipInfo) =>
        TileToIdx(IndexToTile(index, size.X) - offset, size, flipInfo.FlipHorizontal, flipInfo.FlipVertical);

    public static Cell IndexToTile(int index, int width) => new(index % width, index / width);
}
