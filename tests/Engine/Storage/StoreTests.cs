using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Engine.Tests.Storage;

public sealed class StoreTests : IDisposable
{
    private readonly Log log = new();
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ValuesOutliveTheRun()
    {
        using (var stage = new Stage(installation: new Installation(log, folder)))
        {
            stage.Store.Set("Language", 2);
            stage.Store.Set("Distance", 30.0f);
            stage.Store.Set("Weight", 20.5f);
            stage.Store.Set("名字", "弓 \"\n");
            stage.Store.Set("Gone", 1);
            stage.Store.Delete("Gone");

            // A crash in the next scene takes nothing of it away.
            stage.Scenes.Add("Next", () => { });
            stage.Scenes.Load("Next");
            stage.Step(0);
            Assert.Equal(2, new Store(Path.Combine(folder, "store.json"), log).Whole("Language"));
        }

        using var installation = new Installation(log, folder);
        var store = installation.Store;
        Assert.Equal((2, 30), (store.Whole("Language"), store.Number("Distance")));
        Assert.Equal((20.5f, "弓 \"\n"), (store.Number("Weight"), store.Text("名字")));
        Assert.False(store.Has("Gone"));
        Assert.Equal((7, 0.5f, "none"), (store.Whole("Gone", 7), store.Number("Gone", 0.5f), store.Text("Gone", "none")));
        Assert.Equal("", store.Text("Language"));

        store.DeleteAll();
        store.Flush();
        Assert.False(new Store(Path.Combine(folder, "store.json"), log).Has("Language"));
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
        Assert.Equal(("7&x&ws://h/b&y", "written in clear", ""), (next.Secret("LoginToken"), next.Secret("Old"), next.Secret("None")));
        if (OperatingSystem.IsWindows()) return;

        File.Delete(Path.Combine(folder, "store.key"));
        Assert.Equal("", new Store(path, log).Secret("LoginToken"));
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

        Directory.CreateDirectory(Path.Combine(folder, "missing"));
        store.Flush();
        Assert.Equal(3, new Store(path, log).Whole("Score"));
    }

    [Fact]
    public void ADamagedFileIsKeptAndTheGameStartsAfresh()
    {
        var path = Path.Combine(folder, "store.json");
        File.WriteAllText(path, "{\"Score\": 3, \"Na");
        var store = new Store(path, log);

        Assert.Equal(5, store.Whole("Score", 5));
        Assert.Equal(1, log.ErrorCount);
        Assert.True(File.Exists(path + ".broken"));
    }

    [Fact]
    public void ARecordIsPlainTextAndKeepsItsDefaults()
    {
        var text = Json.Write(new Settings { Name = "弓<", level = 1, Games = { 3 } });
        Assert.Equal("""{"open":true,"Name":"弓<","level":1,"weight":20.5,"Games":[3],"screen":{"size":60}}""", text);

        var read = Json.Read<Settings>("""{"level":2,"Name":null,"unknown":1,"screen":{}}""");
        Assert.Equal((true, "bow", 2, 60), (read?.open, read?.Name, read?.level, read?.screen.size));
        Assert.Null(Json.Read<Settings>("{\"level\":"));
    }

    private sealed class Settings
    {
        public bool open = true;
        public string Name = "bow";
        public int level;
        public float weight = 20.5f;
        public HashSet<int> Games = [];
        public Screen screen = new();

        public int Unsaved => 1;
    }

    private sealed class Screen
    {
        public float size = 60;
    }
}
