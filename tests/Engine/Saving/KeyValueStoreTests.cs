using Driver;
using Engine.Saving;

namespace EngineTests.Saving;

public class KeyValueStoreTests
{
    [Fact]
    public void ValuesAreUnchangedInTheNextRun()
    {
        string[] texts = ["", ",", "a\0b\r\n\t", "Ünï→côde 🏹", "half an emoji \uD83C", new('x', 100_000)];
        var folder = new BrittleFolder();
        using (var store = new KeyValueStore(folder))
        {
            for (var i = 0; i < texts.Length; i++)
                store.SetString($"text {i}", texts[i]);
            store.SetInt("int", int.MinValue);
            store.SetFloat("float", 0.1f);
            store.SetFloat("not a number", float.NaN);
            store.SetInt("gone", 1);
            store.Delete("gone");
        }

        using var next = new KeyValueStore(folder);
        Assert.Equal(texts, texts.Select((_, i) => next.GetString($"text {i}", "missing")));
        Assert.Equal((int.MinValue, 0.1f, float.NaN), (next.GetInt("int"), next.GetFloat("float"), next.GetFloat("not a number")));
        // A value of another kind counts as missing.
        Assert.Equal((7, 7f, "7"), (next.GetInt("gone", 7), next.GetFloat("int", 7), next.GetString("int", "7")));
        Assert.True(next.Has("text 0") && !next.Has("gone"));
    }

    [Fact]
    public void AnInterruptedWriteLeavesEitherTheOldOrTheNewValues()
    {
        var outcomes = new List<int>();
        // The third write is interrupted after each number of steps, until it succeeds.
        for (var steps = 0; outcomes.LastOrDefault() != 3; steps++)
        {
            var folder = new BrittleFolder();
            for (var round = 1; round <= 3; round++)
            {
                folder.StepsLeft = round == 3 ? steps : int.MaxValue;
                using var store = new KeyValueStore(folder);
                store.SetInt("a", round);
                store.SetString("b", new('b', round * 50));
            }

            folder.StepsLeft = int.MaxValue;
            using var next = new KeyValueStore(folder);
            var read = next.GetInt("a");
            Assert.Equal(read * 50, next.GetString("b").Length);
            outcomes.Add(read);
            Assert.DoesNotContain(folder.Files.Keys, name => name.Contains("damaged"));
        }
        Assert.Equal([2, 3], outcomes.Distinct());
    }

    [Fact]
    public void ADamagedFileIsKeptAsideAndTheLastGoodOneIsRead()
    {
        var folder = new BrittleFolder();
        for (var round = 1; round <= 2; round++)
        {
            using var store = new KeyValueStore(folder);
            store.SetInt("level", round);
        }
        var good = folder.Files["store"];
        // Cut off anywhere, with a wrong bit anywhere, overwritten with zeros, or too long.
        var damaged = Enumerable.Range(0, good.Length)
            .SelectMany(i => new[] { good[..i], [.. good[..i], (byte)(good[i] ^ 4), .. good[(i + 1)..]] })
            .Append(new byte[good.Length])
            .Append([.. good, 0]);

        foreach (var content in damaged)
        {
            var damagedFolder = new BrittleFolder { Files = new(folder.Files) { ["store"] = content, ["store.damaged-1"] = [1] } };
            var log = LogRecorder.LinesOf(() =>
            {
                using var store = new KeyValueStore(damagedFolder);
                Assert.Equal((1, null), (store.GetInt("level"), store.TakeErrors().FirstOrDefault()));
                store.SetInt("level", 3);
            });
            Assert.Contains(log, line => line.Contains("damaged"));
            Assert.Equal(content, damagedFolder.Files["store.damaged-2"]);
            using var next = new KeyValueStore(damagedFolder);
            Assert.Equal(3, next.GetInt("level"));
        }
    }

    [Fact]
    public void WithoutAValidFileTheStoreIsEmptyAndBothFilesAreKept()
    {
        var folder = new BrittleFolder { Files = new() { ["store"] = [1], ["store.old"] = [2] } };
        using var store = new KeyValueStore(folder);
        Assert.False(store.Has("level"));
        Assert.True(Assert.Single(store.TakeErrors()).IsLost);
        Assert.Equal(["store.damaged-1", "store.old.damaged-1"], folder.Files.Keys.Order());
    }

    [Fact]
    public void AFileWithoutReadAccessIsLeftUnchanged()
    {
        var folder = new BrittleFolder();
        for (var round = 1; round <= 2; round++)
            new KeyValueStore(folder).Dispose();
        var denied = new BrittleFolder { Files = new(folder.Files), Denied = "store" };
        Assert.Throws<UnreadableException>(() => new KeyValueStore(denied));
        Assert.Equal(folder.Files, denied.Files);
    }

    [Fact]
    public void AFullDiskIsReportedOnceAndWritingIsRetried()
    {
        using var game = new GameDriver();
        var folder = new BrittleFolder { StepsLeft = 0 };
        using var store = new KeyValueStore(folder);
        var log = LogRecorder.LinesOf(() =>
        {
            store.SetInt("level", 5);
            Play(20);
        });
        Assert.Single(log);
        Assert.Equal("The disk is full", Assert.Single(store.TakeErrors()).Reason.Message);
        Assert.Empty(store.TakeErrors());
        Assert.False(folder.Has("store"));

        folder.StepsLeft = int.MaxValue;
        Play(10);
        Assert.True(folder.Has("store"));

        void Play(int seconds)
        {
            for (var i = 0; i < seconds; i++)
            {
                game.Step(1);
                store.SaveWhenDue();
                store.Saved.Wait();
            }
        }
    }

    [Fact]
    public void AChangeIsSavedWithinASecondOrWhenTheFocusIsLost()
    {
        using var game = new GameDriver();
        game.App.Store.SetInt("level", 1);
        game.Run(0.9f);
        Assert.Equal(1, OnDisk(game).GetInt("level"));

        game.App.Store.SetInt("level", 2);
        game.App.SetFocused(false);
        Assert.Equal(2, OnDisk(game).GetInt("level"));
    }

    [Fact]
    public void ASecondRunningGameDoesNotWriteToTheFiles()
    {
        using var game = new GameDriver();
        Assert.Throws<AlreadyRunningException>(() => new SaveFolder(game.SaveFolder));
        game.App.Dispose();

        // Read-only, like a file of another user.
        File.SetAttributes(Path.Combine(game.SaveFolder, "lock"), FileAttributes.ReadOnly);
        using (new SaveFolder(game.SaveFolder))
            Assert.Throws<AlreadyRunningException>(() => new SaveFolder(game.SaveFolder));
        File.SetAttributes(Path.Combine(game.SaveFolder, "lock"), FileAttributes.Normal);
    }

    [Fact]
    public void ReadOnlyFilesAreReplaced()
    {
        using var game = new GameDriver();
        for (var round = 1; round <= 3; round++)
        {
            game.App.Store.SetInt("level", round);
            game.App.Save();
            game.App.FinishSaving();
            Assert.Null(game.App.SaveFailure);
            File.WriteAllBytes(Path.Combine(game.SaveFolder, "store.new"), []);
            SetAttributes(FileAttributes.ReadOnly);
        }
        Assert.Equal(3, OnDisk(game).GetInt("level"));
        // Windows refuses to delete a folder with read-only files.
        SetAttributes(FileAttributes.Normal);

        void SetAttributes(FileAttributes attributes)
        {
            foreach (var file in Directory.GetFiles(game.SaveFolder, "store*"))
                File.SetAttributes(file, attributes);
        }
    }

    /// <summary>Opens the store with what is on the disk now, as after a crash.</summary>
    static KeyValueStore OnDisk(GameDriver game)
    {
        game.App.Store.Saved.Wait();
        return new(new BrittleFolder { Files = { ["store"] = File.ReadAllBytes(Path.Combine(game.SaveFolder, "store")) } });
    }
}
