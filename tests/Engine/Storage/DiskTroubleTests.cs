using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Staging;

namespace Fletchwise.Engine.Tests.Storage;

/// <summary>For all accesses, and in the whole game: <c>dotnet run --project bench -c Release LostAccesses</c>.</summary>
public sealed class DiskTroubleTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    private string Data => Path.Combine(folder, "data");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(DiskTrouble.Once, 1)] // that the folder is his
    [InlineData(DiskTrouble.Moment, 41)] // what he has reached the evening before
    [InlineData(DiskTrouble.Full, 5)] // the key to his secrets
    [InlineData(DiskTrouble.Death, 20)] // its file is there, and that of his settings isn't
    public void TheNextDayNothingIsMissing(DiskTrouble trouble, int access)
    {
        if (!OperatingSystem.IsLinux()) return;

        using (var disk = new StumblingFolder(Data, trouble, access))
        {
            foreach (var evening in (int[])[1, 2])
            {
                Spend(evening, disk);
                if (!disk.IsDead) continue;
                disk.IsOver = true;
                Spend(evening, disk);
            }

            Assert.True(disk.IsReached);
        }

        using var next = new Installation(new Log(), Data);
        Assert.Equal((1, 2, "secret"), (next.Store.Whole("Score1"), next.Store.Whole("Score2"), next.Store.Secret("Token")));
        Assert.Equal(3, Directory.GetFiles(Data).Length); // nothing was set aside
    }

    private void Spend(int evening, StumblingFolder disk)
    {
        using var game = new Installation(new Log(), Data);
        game.Store.Set($"Score{evening}", evening);
        if (evening == 1) game.Store.SetSecret("Token", "secret");
        game.Store.Flush();
        disk.IsOver = disk.IsFull; // there is room again before he leaves
    }
}
