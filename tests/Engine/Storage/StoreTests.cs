/*
 * Checks that settings survive restarts, damaged files and disks that refuse, and that a secret
 * can be read only with its key. Tests change a Store, write it with Flush or let a running Stage
 * do so, and then look at the folder through a fresh Store, as a later run would. Faulty disks are
 * imitated by a directory in the place of a file, or by a file held open with FileShare.None.
 * Files that are set aside keep their content under endings such as .broken and .unread.
 */
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Engine.Tests.Storage;

public sealed class StoreTests : IDisposable
{
    private readonly Log log = new();
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    private string FilePath => Path.Combine(folder, "store.json");

    /// <summary>As the next run would find it.</summary>
    private Store Stored => new(FilePath, log);

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ValuesOutliveTheRun()
    {
        using (var stage = new Stage(installation: new Installation(log, folder)))
        {
            stage.Store.Set("Language", 2);
            stage.Store.Set("Distance", 30.0f);
            stage.Store.Set("Weight", 20.5f);
            // Has letters beyond ASCII, a quotation mark and a line break: what needs escaping
            // must come back unchanged.
            stage.Store.Set("名字", "弓 \"\n");
            stage.Store.Set("Gone", 1);
            stage.Store.Delete("Gone");

            // A crash a few seconds later takes nothing of it away, and neither does one in the next scene.
            stage.Advance(3);
            Assert.True(SpinWait.SpinUntil(() => Stored.Whole("Language") == 2, TimeSpan.FromMinutes(5)));
            stage.Store.Flush(); // its thread may still have a word to say: meanwhile nothing else is written
            stage.Store.Set("Level", 5);
            stage.Scenes.Add("Next", () => { });
            stage.Scenes.Load("Next");
            Assert.True(SpinWait.SpinUntil(() =>
            {
                stage.Step(0); // the disk may still be busy with the last change
                return Stored.Whole("Level") == 5;
            }, TimeSpan.FromMinutes(5)));
        }

        // The stage is disposed by now and has let go of the folder. An installation beside a
        // running one would get another folder and find nothing.
        using var installation = new Installation(log, folder);
        var store = installation.Store;
        Assert.Equal((2, 30), (store.Whole("Language"), store.Number("Distance")));
        Assert.Equal((20.5f, "弓 \"\n"), (store.Number("Weight"), store.Text("名字")));
        Assert.False(store.Has("Gone"));
        Assert.Equal((7, 0.5f, "none"), (store.Whole("Gone", 7), store.Number("Gone", 0.5f), store.Text("Gone", "none")));
        Assert.Equal("", store.Text("Language"));

        store.DeleteAll();
        store.Flush();
        Assert.False(Stored.Has("Language"));
        Assert.Equal(0, log.ErrorCount);
    }

    [Fact]
    public void ASecondInstanceGetsAFolderOfItsOwn()
    {
        using var first = new Installation(log, Path.Combine(folder, "data"));
        using var second = new Installation(log, Path.Combine(folder, "data"));
        Assert.NotEqual(first.DataFolder, second.DataFolder);
        Assert.Equal(0, log.ErrorCount);
    }

    [Fact]
    public void OnlyTheUserCanReadTheFile()
    {
        if (OperatingSystem.IsWindows()) return;

        var store = new Store(Path.Combine(folder, "store.json"), log);
        store.Set("LoginToken", "secret");
        store.Flush();
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(Path.Combine(folder, "store.json")));
    }

    [Fact]
    public void OnlyItsKeyOpensASecret()
    {
        var path = Path.Combine(folder, "store.json");
        var store = new Store(path, log);
        store.Set("Old", "written in clear");
        store.SetSecret("LoginToken", "7&x&ws://h/b&y");
        store.Flush();
        Assert.DoesNotContain("ws://h/b", File.ReadAllText(path));

        var next = new Store(path, log);
        // Secret also returns a value that Set stored in clear, and empty text for a missing name.
        Assert.Equal(("7&x&ws://h/b&y", "written in clear", ""),
            (next.Secret("LoginToken"), next.Secret("Old"), next.Secret("None")));
        if (OperatingSystem.IsWindows()) return;

        var key = Path.Combine(folder, "store.key");
        File.Delete(key);
        Assert.Equal("", new Store(path, log).Secret("LoginToken"));

        // One that can't be read at all is set aside where something new has to be locked.
        File.WriteAllText(key, "another's");
        next = new Store(path, log);
        // While the key file is held open it can't be read, so locking the new secret takes a new
        // key. The old one must stay as long as the settings that need it can't be replaced, and
        // the directory at .new blocks that for the first Flush.
        using (new FileStream(key, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) next.SetSecret("LoginToken", "new");
        var obstacle = Directory.CreateDirectory(path + ".new");
        next.Flush();
        Assert.Equal("another's", File.ReadAllText(key)); // the old settings are still there, and need it

        obstacle.Delete();
        next.Flush();
        Assert.Equal(("new", "another's"), (new Store(path, log).Secret("LoginToken"), File.ReadAllText(key + ".unread")));
    }

    [Fact]
    public void ADiskThatRefusesGivesOneMessageAndTheValuesStay()
    {
        var path = Path.Combine(folder, "missing", "store.json");
        var store = new Store(path, log);
        for (var i = 1; i <= 3; i++)
        {
            store.Set("Score", i);
            store.Flush();
        }

        Assert.Equal((1, 3), (log.ErrorCount, store.Whole("Score")));

        // No new Set is needed: a change that couldn't be written stays pending, and the next
        // Flush writes it.
        Directory.CreateDirectory(Path.Combine(folder, "missing"));
        store.Flush();
        Assert.Equal(3, new Store(path, log).Whole("Score"));
    }

    [Fact]
    public void AFileThatCannotBeReadIsNeverWrittenOver()
    {
        File.WriteAllText(FilePath, """{"Score": 3}""");
        Store store;
        // The store is built while the file is locked, so it starts without the stored Score and
        // mustn't take the file for empty.
        using (new FileStream(FilePath, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) store = Stored;
        store.Set("Score", 1);
        // Stands where the new file is written first: so that fails, as on a full disk.
        var obstacle = Directory.CreateDirectory(FilePath + ".new");
        store.Flush();
        Assert.Equal(3, Stored.Whole("Score"));

        obstacle.Delete();
        // The old file is kept as .unread and the new one takes its place. Fault stays at
        // CannotRead even after this success.
        store.Flush();
        Assert.Equal((StoreFault.CannotRead, 1), (store.Fault, Stored.Whole("Score")));
        Assert.Equal("""{"Score": 3}""", File.ReadAllText(FilePath + ".unread"));
    }

    /// <summary>
    /// Values that are neither number nor text are dropped and count as damage; the others stay. In
    /// the third row the missing quotation mark costs only its own line, as Name after it is still
    /// read. In the fourth the text breaks off within Name, and Score remains.
    /// </summary>
    [Theory]
    [InlineData("\uFEFF{\"Score\": 3, \"Name\": \"弓\"}", 3, "弓", false)] // a mark that some editors leave is no damage
    [InlineData("{\"Odd\": true, \"Score\": 3, \"Name\": \"弓\", \"Odder\": [1]}", 3, "弓", true)]
    [InlineData("{\n  \"Score\": 3,\n  \"Broken: 1,\n  \"Name\": \"弓\"\n}", 3, "弓", true)]
    [InlineData("{\n  \"Score\": 3,\n  \"Name\": \"", 3, "", true)]
    [InlineData("{\n  \"Score\": nul", 0, "", true)]
    [InlineData("[]", 0, "", true)]
    [InlineData("", 0, "", true)]
    public void OfADamagedFileStaysWhatIsSound(string text, int score, string name, bool isDamaged)
    {
        File.WriteAllText(FilePath, text);
        // The first run meets the damage and writes a sound file. The second reads that one, so
        // the error count stays at 1.
        for (var run = 0; run < 2; run++)
        {
            var store = Stored;
            Assert.Equal((score, name), (store.Whole("Score"), store.Text("Name")));
            store.Flush();
        }

        // Set aside once, and sound from then on; the next damage doesn't replace it.
        Assert.Equal(isDamaged ? 1 : 0, log.ErrorCount);
        if (!isDamaged) return;
        File.WriteAllText(FilePath, "{\"Score\": ");
        // Reading the property is enough: it builds a store, which loads the file and sets it
        // aside.
        _ = Stored;
        Assert.Equal((text, "{\"Score\": "), (File.ReadAllText(FilePath + ".broken"), File.ReadAllText(FilePath + ".broken-2")));
    }

    /// <summary>
    /// Wrong parts fall back one by one. In the first row Name is a number and becomes the default
    /// "bow"; the pair 7 and 1 in Levels prints as 71. In the second the text "2" leaves level at
    /// 0, and null and "x" drop out of Games. A member given twice, or a text that is no object,
    /// makes the whole record null.
    /// </summary>
    [Theory]
    [InlineData("""{"Name":5,"level":2,"Games":[3],"Levels":{"7":1}}""", "bow 2 3 71")]
    [InlineData("""{"Name":"a","level":"2","Games":[3,null,"x",4],"Levels":{"7":1,"x":2,"8":null}}""", "a 0 34 71")]
    [InlineData("""{"Name":"a","level":1e9999,"Games":{},"Levels":[],"screen":{"size":[]}}""", "a 0  ")]
    [InlineData("""{"Name":"a","level":2,"Name":"b"}""", null)]
    [InlineData("[5]", null)]
    public void OfADamagedRecordStaysWhatIsSound(string text, string? read)
    {
        var store = Stored;
        store.Set("Settings", text);
        store.Flush();

        store = Stored;
        var settings = store.Record<Settings>("Settings");
        var levels = string.Concat(settings?.Levels.Select(static each => $"{each.Key}{each.Value}") ?? []);
        Assert.Equal(read, settings is null ? null
            : $"{settings.Name} {settings.level} {string.Concat(settings.Games)} {levels}");
        Assert.Equal(60, settings?.screen.size ?? 60);
        store.Flush();
        // The flush has set the damaged file aside, so reading the record once more adds no second
        // error.
        _ = Stored.Record<Settings>("Settings");
        Assert.Equal((StoreFault.Damaged, 1, true), (store.Fault, log.ErrorCount, File.Exists(FilePath + ".broken")));
    }

    [Fact]
    public void AFolderThatCannotBeWrittenIsReadAllTheSame()
    {
        // Stands where the mark of a running game would: so it fails also for whoever may write everywhere.
        Directory.CreateDirectory(Path.Combine(folder, "in-use"));
        File.WriteAllText(FilePath, """{"Score": 3}""");
        using (var installation = new Installation(log, Path.GetRelativePath(Environment.CurrentDirectory, folder)))
        {
            Assert.Equal((folder, 3), (installation.DataFolder, installation.Store.Whole("Score")));
            Assert.Equal((StoreFault.CannotWrite, 1), (installation.Store.Fault, log.ErrorCount));
            // Stays in memory only: the file still holds 3 after the installation is disposed.
            installation.Store.Set("Score", 4);
        }

        Assert.Equal(3, Stored.Whole("Score"));
    }

    [Fact]
    public void ARecordIsPlainTextAndKeepsItsDefaults()
    {
        var text = Json.Write(new Settings { Name = "弓<", level = 1, Games = { 3 } });
        Assert.Equal("""{"open":true,"Name":"弓<","level":1,"weight":20.5,"Games":[3],"Levels":{},"screen":{"size":60}}""", text);

        // Members that are null or missing keep their defaults, and unknown ones are passed over.
        // Text that breaks off gives null instead of an exception.
        var read = Json.Read<Settings>("""{"open":null,"level":2,"Name":null,"unknown":1,"screen":{}}""");
        Assert.Equal((true, "bow", 2, 60), (read?.open, read?.Name, read?.level, read?.screen.size));
        Assert.Null(Json.Read<Settings>("{\"level\":"));
    }

    /// <summary>
    /// Public fields are saved under their exact names, in order of declaration, so renaming one
    /// loses what was stored under the old name. The property isn't saved.
    /// </summary>
    private sealed class Settings
    {
        public bool open = true;
        public string Name = "bow";
        public int level;
        public float weight = 20.5f;
        public HashSet<int> Games = [];
        public Dictionary<int, int> Levels = [];
        public Screen screen = new();

        public int Unsaved => 1;
    }

    private sealed class Screen
    {
        public float size = 60;
    }
}
