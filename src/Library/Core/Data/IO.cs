namespace Lu;

/// <summary>Keeps one value in a file, in the binary format.</summary>
public static class IO
{
    public static T? FileReadByte<T>(this string Path)
    {
        using var file = File.OpenRead(Path);
        return Extension.FromByte<T>(file);
    }

    /// <param name="type">The type it will be read as; null: the value's own.</param>
    public static void FileWriteByte(this string Path, object o, Type? type = null)
    {
        var target = new FileInfo(Path);
        target.Directory?.Create();
        // Written beside the old value, which stays whole until the new one is complete.
        var fresh = $"{target.FullName}.{Guid.NewGuid():N}";
        try
        {
            using (var file = File.Create(fresh)) Extension.ToByte(o, file, type);
            File.Move(fresh, target.FullName, overwrite: true);
        }
        finally
        {
            File.Delete(fresh);
        }
    }
}
