using Engine;
using Engine.Interface;
using Engine.Text;
using Gameplay.Configs;
using Gameplay.Editor;
using Infrastructure.JsonLevel;
using Look;
using SkiaSharp;
using Data = DataStorage.Data;

namespace LevelEditor;

/// <summary>A row of the list of levels, with a preview.</summary>
public sealed class LevelRow : Button
{
    const float Height = 196, Padding = 16, PictureSize = Height - 2 * Padding, TextAt = PictureSize + 2.5f * Padding, LineHeight = 50, TagGap = 6, RingWidth = 6, Radius = 40;

    /// <param name="arrows">The number of arrows in the level.</param>
    public LevelRow(LevelFolder folder, string name, int arrows, LevelStats? stats)
    {
        LevelName = name;
        Place = Place.TopBar(Height);
        Object.Add(new Face(this));
        var difficulty = Array.Find(Data.Configs.Levels.GetAllLevelData(), level => level.LevelName == name)?.Difficulty ?? EDifficultyType.Default;
        var isHard = difficulty != EDifficultyType.Default;
        Add(new Preview(folder, name) { Place = Place.Left(Padding, PictureSize, PictureSize) },
            new Area
            {
                Place = isHard ? Place.Fill(TextAt, Padding, Padding) : Place.Fill(TextAt, Height / 2 - LineHeight, Padding),
                Children =
                [
                    new Text(name) { Place = Place.TopBar(LineHeight), Align = Align.Left },
                    new Caption(stats?.ShortInfo ?? (arrows == 1 ? "1 arrow" : $"{arrows} arrows")) { Place = Place.TopBar(LineHeight, LineHeight), Align = Align.Left },
                ],
            });
        if (isHard)
            Add(new Tag(difficulty == EDifficultyType.Hard ? "Hard" : "Super hard")
            {
                Place = Place.At(TextAt, Padding + 2 * LineHeight + TagGap, 0, Tag.Height),
                Style = difficulty == EDifficultyType.Hard ? ColorStyleType.Hard : ColorStyleType.SuperHard,
            });
    }

    public string LevelName { get; }

    public bool IsChosen { get; set => Redrawing.Set(ref field, value); }

    sealed class Face(LevelRow row) : Graphic, ISurfaced
    {
        public Surface Surface => row.IsChosen ? Surface.Raised : Surface.Panel;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            if (!row.IsChosen)
                return;
            var room = SKRect.Inflate(SKRect.Create(size), -RingWidth, -RingWidth);
            canvas.FillRounded(room, Radius, Surface.Color.Now);
            canvas.DrawRing(room, Radius, RingWidth, Theme.Accent.Now);
        }
    }

    /// <summary>
    /// Draws the level's preview when the row first becomes visible. For the usual folder, the preview is cached until the level
    /// changes.
    /// </summary>
    sealed class Preview(LevelFolder folder, string name) : Graphic
    {
        const float Corner = 24, Inset = 10;

        static readonly LevelRenderer Renderer = new();

        Picture? _picture;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            canvas.FillRounded(SKRect.Create(size), Corner, Theme.Well.Now);
            _picture ??= Find();
            var room = SKRect.Create(Inset, Inset, size.Width - 2 * Inset, size.Height - 2 * Inset);
            _picture.Draw(canvas, room.AspectFit(new(_picture.Size.X, _picture.Size.Y)), Color.White);
        }

        PixelPicture Find()
        {
            if (folder.IsUsual && LevelRenderer.GetPreview(name) is { } kept && LevelRenderer.IsNewerThan(name, folder.ChangedAt(name)))
                return kept;
            try
            {
                var level = new JsonGameLevelData { jsonString = folder.Read(name) };
                level.Object.Name = name;
                return folder.IsUsual ? Renderer.CreateLevelPreview(level) : Renderer.Render(level);
            }
            catch (Exception error)
            {
                Log.Error(error, $"The picture of {name}");
                return new(width: 1, height: 1);
            }
        }
    }
}
