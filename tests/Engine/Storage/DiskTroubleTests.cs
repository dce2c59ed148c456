using Fletchwise.Staging;

namespace Fletchwise.Engine.Tests.Storage;

/// <summary>For all accesses, and in the whole game: <c>dotnet run --project bench -c Release LostAccesses</c>.</summary>
public sealed class DiskTroubleTests
{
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
}
