using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Engine.Tests.Storage;

/// <summary>For all accesses, and in the whole game: <c>dotnet run --project bench -c Release LostAccesses</c>.</summary>
public sealed class DiskTroubleTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    private string Data => Path.Combine(folder, "data");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(DiskTrouble.Once, 1)] // that the folder is his
    [InlineData(DiskTrouble.Once, 45)] // whether what he has written last is there
    [InlineData(DiskTrouble.Moment, 41)] // what he has reached the evening before
    [InlineData(DiskTrouble.Full, 5)] // the key to his secrets
    [InlineData(DiskTrouble.Death, 20)] // its file is there, and that of his settings isn't
    public void TheNextDayNothingIsMissing(DiskTrouble trouble, int access)
    {
        if (OperatingSystem.IsLinux()) Assert.Equal(Diary.Write(trouble), Diary.Write(trouble, access));
    }

    [Fact]
    public void NobodyWaitsForRightsThatHeLacks()
    {
        if (!OperatingSystem.IsLinux()) return;

        using var disk = new StumblingFolder(Data, DiskTrouble.Death, 0) { Refusal = StumblingFolder.NoRights };
        using var game = new Installation(new Log(), Data);
        Assert.InRange(disk.Count, 2, 9);
    }
}
