/*
 * Loads one table three times, from a good file, from a damaged one, and with its copy damaged
 * too, to check when the copy in the data folder steps in.
 */
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Tests.Wall;

public sealed class TableCopyTests
{
    [Fact]
    public void TheLastGoodCopyHelpsOutWhereATableIsDamaged()
    {
        var content = Directory.CreateTempSubdirectory("tables-").FullName;
        var log = new Log();
        using var stage = new Stage(log: log, installation: new Installation(log) { ContentFolder = content });
        Directory.CreateDirectory(Path.Combine(content, "wall"));
        var file = Path.Combine(content, "wall", "weapon.csv");
        var copy = Path.Combine(stage.Installation.DataFolder, "weapon.csv");

        File.WriteAllText(file, "title\n1,axe,7,4,attack1\n");
        Assert.True(Loads());
        File.WriteAllText(file, "<html>404</html>");
        Assert.True(Loads());
        // The file holds no table any more, so the 7 comes from the copy that the first load left
        // behind.
        Assert.Equal(7, WeaponModule.GetInstance().GetData(1).atk);
        File.WriteAllText(copy, "title\n1,axe,seven");
        Assert.False(Loads());
        Directory.Delete(content, recursive: true);

        bool Loads()
        {
            // Without this the rows of the load before could answer for the new one.
            WeaponModule.GetInstance().ClearSingleton();
            var isLoaded = false;
            // Stepping through to the end runs the whole load without frames. The callback comes
            // only when rows were found.
            for (var load = WeaponModule.GetInstance().LoadCSV("weapon.csv", () => isLoaded = true); load.MoveNext();) { }
            return isLoaded;
        }
    }
}
