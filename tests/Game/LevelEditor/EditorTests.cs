using Driver;
using Engine;
using Engine.Interface;
using Engine.Windowing;
using Gameplay.Level.Revedo;
using Gameplay.LevelFeature;
using Infrastructure.JsonLevel;
using Infrastructure.Loading;
using LevelEditor;
using LevelEditor.Validator;
using Look;
using Services;

namespace GameTests;

public sealed class EditorTests : IDisposable
{
    readonly DirectoryInfo _saves = Directory.CreateTempSubdirectory("fletch-test-");
    readonly LevelFolder _folder;
    GameDriver _game;

    public EditorTests()
    {
        _game = Start();
        EditorSession.Current.Folder = _folder = new(Path.Combine(_game.SaveFolder, "levels"));
        Open();
    }

    EditorBoard Board => Find<EditorBoard>();

    /// <summary>The slider after that of the brush.</summary>
    Slider Longest => _game.App.World.FindAll<Slider>()[1];

    public void Dispose()
    {
        _game.Dispose();
        _saves.Delete(recursive: true);
    }

    [Fact]
    public void ALevelCanBePaintedFilledCheckedSavedAndPlayed()
    {
        _game.Drag(Board.ToWindow(1, 1), Board.ToWindow(6, 1));
        Press("Fill all");
        Press("Check");
        Assert.Contains("All arrows released", CheckerText);
        Press("Save");
        var saved = Assert.Single(_folder.Names);
        Assert.True(LevelValidatorV2.Validate(_folder.Read(saved), out _));
        Shoot("made");

        Select(EditorTool.Erase);
        Longest.Value = 20;
        Press("Play it");
        _game.Run(2);
        Assert.Null(Find<EditorBoard>());
        Shoot("played");
        Assert.True(_game.RunUntil(() =>
        {
            var free = ServiceLocator.VuzuroVoriviveru.Revedo.FirstOrDefault(static arrow => !arrow.Collected && !ArrowPathBuilder.Build(arrow).Locked);
            free?.OnClick();
            return free == null;
        }));
        Assert.True(_game.RunUntil(() => _game.App.World.Find<EditorDesk>() != null));
        _game.Run(0.5f);
        Assert.Equal(SaveUtility.GetLevelDtoFromJson(_folder.Read(saved))!.Revedo!.Count, Board.CountArrows());
        Assert.Equal((EditorTool.Erase, 20), (Find<EditorHand>().Tool, Longest.Value));
    }

    [Fact]
    public void ALevelIsTheSameAfterSavingAndLoading()
    {
        Board.Paint([new(0, 0), new(1, 0), new(2, 0), new(0, 9)], region: 3);
        Board.AddArrow([new(2, 5), new(1, 5), new(1, 4)], region: 7);
        Board.PutFeature(new(4, 5), LevelFeatureType.Pipe, new PipeFeatureData { RotationType = PipeFeatureData.Type.LeftDown });
        Board.PutFeature(new(4, 7), LevelFeatureType.Block, new BlockFeatureData { Value = 4, CurrentValue = 4 });
        // Paints some cells with the brush.
        _game.Click(Board.ToWindow(7, 9));
        var made = Board.Text;
        Press("Save");

        Press("Mirror");
        Assert.Equal([new(5, 5), new(6, 5), new(6, 4)], Assert.Single(Board.Draft.Revedo!).Indices!.Select(index => SaveUtility.IndexToTile(index, Board.Draft.XSize)));
        Assert.Equal(PipeFeatureData.Type.DownRight, Board.FindFeature(new(3, 5))!.ParseData<PipeFeatureData>().RotationType);
        Press("Mirror");
        Assert.Equal(made, Board.Text);

        Press("Clear");
        _game.Click(Find<LevelRow>());
        _game.Step();
        Assert.Equal(made, Board.Text);
        Assert.Contains(new(0, 0), Board.BarePaint);
    }

    [Fact]
    public void ArrowsAreDrawnMovedAndErasedByMouseAndEachStepCanBeUndone()
    {
        Select(EditorTool.Arrow);
        _game.Drag(Board.ToWindow(1, 2), Board.ToWindow(4, 2));
        Assert.Equal([new(4, 2), new(3, 2), new(2, 2), new(1, 2)], Board.FindArrow(new(1, 2))!.Tiles);

        _game.Drag(Board.ToWindow(2, 2), Board.ToWindow(3, 6));
        Assert.Equal(new(5, 6), Board.FindArrow(new(2, 6))!.Start);
        // An arrow can't be moved beyond the edge of the board.
        _game.Drag(Board.ToWindow(3, 6), Board.ToWindow(7, 6));
        Assert.Equal(new(5, 6), Board.FindArrow(new(2, 6))!.Start);

        Select(EditorTool.Erase);
        // Erases the arrow in the row below too, as the brush covers 3 x 3 cells.
        _game.Click(Board.ToWindow(3, 7));
        Assert.True(Board.IsEmpty);

        _game.Press(Key.Undo);
        Assert.NotNull(Board.FindArrow(new(2, 6)));
        _game.Press(Key.Undo);
        Assert.NotNull(Board.FindArrow(new(1, 2)));
        _game.Press(Key.Undo);
        Assert.True(Board.IsEmpty);
        _game.Press(Key.Redo);
        Assert.NotNull(Board.FindArrow(new(1, 2)));

        // While a text is edited, undoing changes the text and not the board.
        var name = Find<EditorBar>().Object.FindAll<TextField>()[0];
        var before = name.Text;
        name.BeginEditing();
        name.Text = "another";
        _game.Press(Key.Undo);
        Assert.Equal(before, name.Text);
        Assert.NotNull(Board.FindArrow(new(1, 2)));

        foreach (var field in _game.App.World.FindAll<TextField>().Except(Find<EditorBar>().Object.FindAll<TextField>()))
        {
            field.BeginEditing();
            _game.Press(Key.Undo);
            Assert.NotNull(Board.FindArrow(new(1, 2)));
        }
    }

    [Fact]
    public void ABlockThatIsDraggedAwayAndBackKeepsItsNumber()
    {
        Select(EditorTool.Block);
        _game.Click(Board.ToWindow(2, 2));
        var before = Board.FindFeature(new(2, 2))!.GetCount();
        _game.Press(Board.ToWindow(2, 2));
        _game.Move(Board.ToWindow(4, 2));
        _game.Move(Board.ToWindow(2, 2));
        _game.Release();
        Assert.Equal(before, Board.FindFeature(new(2, 2))!.GetCount());
    }

    [Fact]
    public void AnArrowThatIsDraggedKeepsItsOwnColor()
    {
        Board.AddArrow([new(2, 1), new(1, 1)], region: null, Color.White);
        Select(EditorTool.Arrow);
        _game.Drag(Board.ToWindow(1, 1), Board.ToWindow(1, 3));
        Assert.Equal(Color.White, Board.FindArrow(new(1, 3))!.color);
    }

    [Fact]
    public void ChangingTheHeightOfAVeryWideLevelKeepsItsWidth()
    {
        _folder.Save("wide", """{"XSize":70,"YSize":1,"Revedo":[{"Indices":[69,68]},{"Indices":[0,1]}]}""");
        Open();
        _game.Click(Find<LevelRow>());
        Write(Find<EditorBar>().Object.FindAll<TextField>()[2], "5");
        Assert.Equal((new(70, 5), 2), (Board.Size, Board.CountArrows()));
    }

    [Fact]
    public void AtTheEndOfTheSliderArrowsCanHaveAnyLength()
    {
        const int length = 200;
        Board.Show(new() { XSize = length, YSize = 1, Revedo = [] });
        Board.Paint(Enumerable.Range(0, length).Select(static x => new Cell(x, 0)), region: 0);
        Longest.Value = Longest.Max;
        Press("Fill all");
        Assert.Contains(Board.Draft.Revedo!, arrow => arrow.Indices!.Count > Longest.Max);
    }

    [Fact]
    public void AClickWithTheArrowToolLeavesNoDotInThePicture()
    {
        Select(EditorTool.Arrow);
        _game.Press(Board.ToWindow(3, 3));
        Assert.True(_game.RunUntil(() =>
        {
            _game.Shot().Dispose();
            return !Redrawing.IsDue;
        }));
        _game.Release();
        Assert.True(Redrawing.IsDue);
    }

    [Fact]
    public void UndoingDuringADragCancelsIt()
    {
        Select(EditorTool.Arrow);
        _game.Drag(Board.ToWindow(1, 2), Board.ToWindow(4, 2));
        Select(EditorTool.Erase);
        _game.Click(Board.ToWindow(2, 2));
        Assert.True(Board.IsEmpty);
        Select(EditorTool.Arrow);
        _game.Press(Board.ToWindow(2, 1));
        _game.Move(Board.ToWindow(2, 4));
        // The arrow that comes back is in the way of the new one.
        _game.Press(Key.Undo);
        _game.Release();
        Assert.Equal(1, Board.CountArrows());
        _game.Press(Key.Redo);
        Assert.True(Board.IsEmpty);
    }

    /// <param name="fingers">One finger uses the tool, two zoom the board.</param>
    [Theory]
    [InlineData(EditorTool.Arrow, 1, TouchPhase.Ended, true)]
    [InlineData(EditorTool.Arrow, 1, TouchPhase.Cancelled, false)]
    [InlineData(EditorTool.Paint, 1, TouchPhase.Cancelled, false)]
    [InlineData(EditorTool.Paint, 2, TouchPhase.Ended, false)]
    [InlineData(EditorTool.Block, 2, TouchPhase.Ended, false)]
    public void ATouchThatIsNotMeantForTheToolChangesNothing(EditorTool tool, int fingers, TouchPhase end, bool isMeant)
    {
        Select(EditorTool.Arrow);
        _game.Drag(Board.ToWindow(1, 1), Board.ToWindow(3, 1));
        Select(tool);
        Press("Check");
        var before = Seen();
        foreach (var (phase, distance) in new[] { (TouchPhase.Began, 1), (TouchPhase.Moved, 2), (TouchPhase.Moved, 3), (end, 3) })
            for (var finger = 0; finger < fingers; finger++)
            {
                // The second finger touches the board a frame after the first one.
                var y = finger == 0 ? 5 - distance : 5 + distance;
                _game.App.Input.Touch(new(finger, phase, Board.ToWindow(4, y), default));
                _game.Step();
            }
        _game.Step();
        Assert.Equal(isMeant, Seen() != before);

        (string Board, string Findings, EditorSession.Step Step) Seen() => (LevelText.Of(Board.Draft), CheckerText, EditorSession.Current.Now);
    }

    [Fact]
    public void AStrokeIsWholeHoweverFastTheMouseIs()
    {
        Select(EditorTool.Arrow);
        MoveWith(InputKind.Press, at: new(1, 2), to: new(3, 2));
        MoveWith(InputKind.Release, at: new(4, 2), to: new(4, 6));
        Assert.Equal([new(4, 2), new(3, 2), new(2, 2), new(1, 2)], Board.FindArrow(new(1, 2))!.Tiles);

        void MoveWith(InputKind button, Cell at, Cell to)
        {
            _game.App.Input.Add(new(button, Board.ToWindow(at.X, at.Y)));
            _game.App.Input.Add(new(InputKind.Move, Board.ToWindow(to.X, to.Y)));
            _game.Step();
        }
    }

    [Fact]
    public void TheCheckerFindsArrowsThatCanNeverLeave()
    {
        Board.AddArrow([new(2, 1), new(1, 1)], region: 0);
        Board.PutFeature(new(5, 1), LevelFeatureType.Block, new BlockFeatureData { Value = 1, CurrentValue = 1 });
        Press("Check");
        Assert.Contains("1 can't leave unless a bump opens a block", CheckerText);
        Board.Erase([new(5, 1)]);

        Board.AddArrow([new(5, 1), new(6, 1)], region: 1);
        Press("Check");
        Assert.Contains("Arrows 1 and 2 point at each other, so neither can ever fly.", CheckerText);
        Assert.Contains("2 arrows remain blocked. By the game's own rule, 2 can't leave.", CheckerText);
        _game.Click(Find<CheckerPanel>().Object.FindAll<Button>()[0]);
        Shoot("mistake");

        // The pipe is closed on this side.
        Board.PutFeature(new(3, 5), LevelFeatureType.Pipe, new PipeFeatureData { RotationType = PipeFeatureData.Type.RightUp });
        Board.AddArrow([new(2, 5), new(1, 5)], region: 0);
        Press("Check");
        Assert.Contains("Arrow 3 flies against something that never gives way", CheckerText);
        Assert.DoesNotContain("Arrow 3 points at itself", CheckerText);
    }

    /// <summary>The simulation has its own rules for each type of feature. Their results must match the game's.</summary>
    [Theory]
    [ClassData(typeof(FeatureKinds))]
    public void EachFeatureHasAToolAndTheSimulationMatchesTheGame(LevelFeatureType kind)
    {
        Assert.True(Enum.TryParse<EditorTool>($"{kind}", out var tool), $"EditorTool has no {kind}");
        using var errors = new LogRecorder(LogLevel.Error);
        Select(tool);
        _game.Click(Board.ToWindow(4, 2));
        Assert.True(errors.Lines is [], string.Join('\n', errors.Lines));
        Assert.Equal(kind, Board.FindFeature(new(4, 2))?.FeatureType);
        Board.AddArrow([new(2, 2), new(1, 2)], region: 0);
        Assert.Equal(new InvisibleBoard(Board.Draft).CanBeEmptied(), Board.Validate());
    }

    /// <summary>An arrow in this ring of pipes would move forever.</summary>
    [Fact]
    public void AnInvalidLevelIsNeitherSimulatedPlayedNorSaved()
    {
        foreach (var (cell, type) in new Dictionary<Cell, PipeFeatureData.Type>
        {
            [new(1, 1)] = PipeFeatureData.Type.RightUp, [new(4, 1)] = PipeFeatureData.Type.UpLeft,
            [new(4, 4)] = PipeFeatureData.Type.LeftDown, [new(1, 4)] = PipeFeatureData.Type.DownRight,
        })
            Board.PutFeature(cell, LevelFeatureType.Pipe, new PipeFeatureData { RotationType = type });
        Board.AddArrow([new(3, 1), new(2, 1)], region: 0);
        foreach (var button in new[] { "Play it", "Save" })
        {
            Find<CheckerPanel>().Say();
            Press(button);
            Assert.Contains("The game refuses this level: its pipes make a ring", CheckerText);
        }
        Assert.Empty(_folder.Names);
    }

    [Fact]
    public void OverwritingAnotherLevelMustBeConfirmed()
    {
        _folder.Save("duck", "other");
        // Isn't listed, as a level's name can't have a dot.
        File.WriteAllText(Path.Combine(_folder.FullPath, "no.level.json"), "{}");
        Press("Save");
        Assert.Contains("nothing to save", CheckerText);

        Draw(new(1, 1), new(2, 1));
        Rename("../duck");
        Press("Save");
        Assert.Contains("letters, digits and hyphens", CheckerText);
        Rename("duck");
        // The first press only warns, even if it is a double click, and the next one overwrites the level.
        _game.Click("Save");
        Press("Save");
        Assert.Equal("other", _folder.Read("duck"));
        // The findings take the place of the warning.
        Press("Check");
        Press("Save");
        Assert.Equal("other", _folder.Read("duck"));
        Press("Save");
        Assert.Equal(Board.Text, _folder.Read("duck"));
        Assert.Equal("duck", Assert.Single(_game.App.World.FindAll<LevelRow>()).LevelName);

        // The level that is being edited can be saved again, even if the editor was closed in between.
        Open();
        Assert.True(IsSaved);
        Draw(new(1, 3), new(2, 3));
        Press("Save");
        Assert.Equal(Board.Text, _folder.Read("duck"));

        // A level of the same name in another folder is another level, and so is a new one.
        var elsewhere = new LevelFolder(Path.Combine(_game.SaveFolder, "elsewhere"));
        elsewhere.Save("duck", "other");
        ChooseFolder(elsewhere);
        Assert.False(IsSaved);
        Press("Save");
        Assert.Equal("other", elsewhere.Read("duck"));
        ChooseFolder(_folder);
        Assert.True(IsSaved);
        var before = _folder.Read("duck");
        _game.Click(Find<LevelList>().Object.FindAll<SquareButton>()[0]);
        Draw(new(3, 1), new(4, 1));
        Rename("duck");
        Press("Save");
        Assert.Equal(before, _folder.Read("duck"));

        void Draw(Cell tail, Cell head)
        {
            Select(EditorTool.Arrow);
            _game.Drag(Board.ToWindow(tail.X, tail.Y), Board.ToWindow(head.X, head.Y));
        }

        void ChooseFolder(LevelFolder folder) => Write(Find<LevelList>().Object.FindAll<TextField>()[1], folder.FullPath);
    }

    [Fact]
    public void AChangeOutsideOfTheEditorIsNotReplacedUnasked()
    {
        AddArrow(1);
        Rename("duck");
        Press("Save");
        var duck = _folder.Read("duck");
        AddArrow(3);
        Rename("swan");
        Press("Save");

        // Only the format of the file changes.
        _folder.Save("duck", duck.Replace("\n", "\r\n  "));
        _game.Click(_game.App.World.FindAll<LevelRow>()[0]);
        _game.Step();
        AddArrow(5);
        SaveUnasked("duck");
        // These steps are those before the level was renamed.
        for (var i = 0; i < 3; i++)
            _game.Press(Key.Undo);
        SaveUnasked("duck");
        Restart();
        SaveUnasked("duck");

        Restart();
        File.Move(_folder.PathOf("swan"), _folder.PathOf("duck"), overwrite: true);
        var moved = _folder.Read("duck");
        Press("Save");
        Assert.Contains("duck was changed outside of the editor. Save once more to replace it.", CheckerText);
        Assert.Equal(moved, _folder.Read("duck"));
        SaveUnasked("duck");

        void AddArrow(int y)
        {
            Select(EditorTool.Arrow);
            _game.Drag(Board.ToWindow(1, y), Board.ToWindow(2, y));
        }

        void SaveUnasked(string name)
        {
            Press("Save");
            Assert.Contains($"{name} is saved", CheckerText);
            Assert.Equal(Board.Text, _folder.Read(name));
        }
    }

    [Fact]
    public void TheSaveKeySavesIntoTheFolderBeingTyped()
    {
        Board.AddArrow([new(2, 1), new(1, 1)], region: 0);
        var other = new LevelFolder(Path.Combine(_game.SaveFolder, "other"));
        var field = Find<LevelList>().Object.FindAll<TextField>()[1];
        field.BeginEditing();
        field.Text = other.FullPath;
        _game.Press(Key.Save);
        Assert.Empty(_folder.Names);
        Assert.Single(other.Names);
    }

    [Fact]
    public void EachCopyOfTheProjectHasItsOwnLevelsUntilAFolderIsChosen()
    {
        var first = Start("first");
        Assert.Equal(LevelsOf("first"), first);
        Assert.Equal(LevelsOf("second"), Start("second"));
        Start("second", chosen: first);
        Assert.Equal(first, Start("second"));

        string LevelsOf(string copy) => Path.Combine(_game.SaveFolder, copy, "content", "levels");

        // Returns the folder in which the editor begins.
        string Start(string copy, string? chosen = null)
        {
            var before = Environment.CurrentDirectory;
            Environment.CurrentDirectory = Directory.CreateDirectory(LevelsOf(copy)).Parent!.Parent!.FullName;
            try
            {
                using var game = new GameDriver(saveFolder: Path.Combine(_game.SaveFolder, "saves")).WithServices();
                var folder = EditorSession.Current.Folder.FullPath;
                if (chosen != null)
                    EditorSession.Current.Folder = new(chosen);
                return folder;
            }
            finally
            {
                Environment.CurrentDirectory = before;
            }
        }
    }

    /// <summary>Generating the levels replaces their boards, except those that were made or changed by hand.</summary>
    [Fact]
    public void SavingALevelOfTheGameSaysWhatKeepsIt()
    {
        Create("tools/levels/campaign.txt", "level-1  plain  5x5  0.1 0.2   # not drawn\nlevel-2  plain  5x5  drawn");
        Create("tools/levels/golden-pool.txt", "");
        EditorSession.Current.Folder = new(Path.Combine(_game.SaveFolder, "content", "levels") + Path.DirectorySeparatorChar);
        Board.AddArrow([new(2, 1), new(1, 1)], region: 0);
        Assert.Contains("level-1 is saved. To keep it, write \"drawn\" into its line in tools/levels/campaign.txt.", TextAfterSaving("level-1"));
        Assert.Contains("level-2 is saved.\n", TextAfterSaving("level-2"));
        Assert.Contains("level-3 is saved. To bring it into the game, give it a line with \"drawn\" in tools/levels/campaign.txt, and generate the levels: see README.md.", TextAfterSaving("level-3"));
        EditorSession.Current.Folder = _folder;
        Assert.Contains("level-3 is saved.\n", TextAfterSaving("level-3"));

        void Create(string file, string text)
        {
            var path = Path.Combine(_game.SaveFolder, file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }

        string TextAfterSaving(string name)
        {
            Rename(name);
            Press("Save");
            return CheckerText;
        }
    }

    [Fact]
    public void TheEditorHasThePlayersThemeButNotTheirProgress()
    {
        SaveUtility.DarkTheme = false;
        App.Current.Store.SetInt("Progress", 7);
        EditorGame.Open();
        _game.Step();
        SpinWait.SpinUntil(static () => PelkoKitInit.WarmedUp.IsCompleted);       // on another thread
        Assert.True(_game.RunUntil(() => _game.App.World.Find<EditorDesk>() != null));
        Assert.False(App.Current.Store.Has("Progress"));
        Assert.False(Theme.IsDark);
        Assert.False(SaveUtility.DarkTheme);
        EditorGame.Leave();
        _game.Step();
        Assert.Equal(7, App.Current.Store.GetInt("Progress"));
    }

    /// <summary>The wheel zooms the board, unless it is over a block and that is the selected tool.</summary>
    [Fact]
    public void ABlockCanNeedAnyNumberOfArrows()
    {
        var (cell, zoom) = (new Cell(4, 5), CellSize());
        Board.PutFeature(cell, LevelFeatureType.Block, new BlockFeatureData { Value = 25, CurrentValue = 25 });
        Select(EditorTool.Block);
        _game.Click(Board.ToWindow(cell.X, cell.Y));
        Assert.Equal(26, Board.FindFeature(cell)!.GetCount());
        Turn(-30);
        Assert.Equal((1, zoom), (Board.FindFeature(cell)!.GetCount(), CellSize()));
        Select(EditorTool.Arrow);
        Turn(3);
        Assert.Equal(1, Board.FindFeature(cell)!.GetCount());
        Assert.True(CellSize() > zoom);

        float CellSize() => Board.ToWindow(1, 0).X - Board.ToWindow(0, 0).X;

        void Turn(float turns)
        {
            _game.Wheel(Board.ToWindow(cell.X, cell.Y), turns);
            _game.Run(1);
        }
    }

    [Fact]
    public void WhatOtherProgramsChangeIsShownWhenTheWindowGetsTheFocusBack()
    {
        Board.AddArrow([new(2, 1), new(1, 1)], region: 0);
        Press("Save");
        Find<LevelList>().Object.FindAll<TextField>()[0].BeginEditing();
        _game.App.SetFocused(false);
        File.Move(_folder.PathOf(Assert.Single(_folder.Names)), _folder.PathOf("duck"));
        _game.App.SetFocused(true);
        Assert.False(IsSaved);
        Assert.Equal("duck", Assert.Single(_game.App.World.FindAll<LevelRow>()).LevelName);
        // Its file is replaced by one without arrows, which isn't listed.
        _folder.Save("duck", "{}");
        _game.App.SetFocused(true);
        Assert.Empty(_game.App.World.FindAll<LevelRow>());
    }

    [Fact]
    public void UnreadableFilesAreNotListed()
    {
        _folder.Save("duck", """{"Indices":[1,0]}""");
        using var locked = File.Open(Path.Combine(_folder.FullPath, "busy.json"), FileMode.Create, FileAccess.Write, FileShare.None);
        Open();
        Assert.Equal("duck", Assert.Single(_game.App.World.FindAll<LevelRow>()).LevelName);
    }

    /// <summary>Otherwise, the list would show the picture of an earlier level with this name. A renamed file keeps its time.</summary>
    [Fact]
    public void ARenamedLevelCountsAsChanged()
    {
        _folder.Save("duck", "");
        var yesterday = DateTime.UtcNow.AddDays(-1);
        File.SetLastWriteTimeUtc(_folder.PathOf("duck"), yesterday);
        Directory.SetLastWriteTimeUtc(_folder.FullPath, yesterday);
        File.Move(_folder.PathOf("duck"), _folder.PathOf("swan"));
        Assert.True(_folder.ChangedAt("swan") > yesterday);
    }

    [Fact]
    public void PreviewsOfOtherFoldersDoNotReplaceTheCachedOnes()
    {
        var name = $"test-{Guid.NewGuid():N}";
        _folder.Save(name, """{"XSize":1,"YSize":3,"Revedo":[{"Indices":[0,1],"color":"00FF00"}]}""");
        Open();
        Shoot("another folder");
        Assert.Null(LevelRenderer.GetPreview(name));
    }

    void Open()
    {
        _game.App.LoadScene(EditorScene.Key);
        _game.Run(0.2f);
    }

    GameDriver Start() => new GameDriver(1600, 1000, _saves.FullName).WithServices();

    void Restart()
    {
        _game = Start();
        Open();
    }

    bool IsSaved => Find<EditorBar>().Object.FindAll<Label>().Exists(static label => label.Text == "Saved");

    string CheckerText => string.Join('\n', Find<CheckerPanel>().Object.FindAll<Label>().Select(static label => label.Text));

    T Find<T>() where T : class => _game.App.World.Find<T>()!;

    void Rename(string name) => Write(Find<EditorBar>().Object.FindAll<TextField>()[0], name);

    static void Write(TextField field, string text)
    {
        field.BeginEditing();
        field.Text = text;
        field.EndEditing();
    }

    void Select(EditorTool tool) => _game.Click(_game.App.World.FindAll<ToolButton>()[(int)tool]);

    void Press(string button)
    {
        _game.Click(_game.App.World.FindAll<PillButton>().Find(found => found.Label.Text == button)!);
        // Long enough that the next press isn't the second half of a double click.
        _game.Run(0.5f);
    }

    void Shoot(string name)
    {
        using var picture = _game.Shot();
        picture.Save($"editor/{name}");
    }
}
