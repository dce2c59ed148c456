using Lu;

namespace Fletchwise.Library.Tests.Core;

public sealed class IOTests : IDisposable
{
    private readonly string folder = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    private string File => Path.Combine(folder, "new", "values.bin");

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AValueIsKeptInAFolderThatDidNotExist()
    {
        File.FileWriteByte(new[] { 1.5, -2 });
        Assert.Equal<IEnumerable<double>>([1.5, -2], File.FileReadByte<double[]>());
        File.FileWriteByte("next");
        Assert.Equal("next", File.FileReadByte<string>());
    }

    [Fact]
    public void AFailedWriteLeavesTheOldValueAndNothingElse()
    {
        File.FileWriteByte(7);
        Assert.ThrowsAny<Exception>(() => File.FileWriteByte("text", typeof(double[])));
        Assert.Equal(7, File.FileReadByte<int>());
        Assert.Single(Directory.GetFiles(Path.Combine(folder, "new")));
    }
}
