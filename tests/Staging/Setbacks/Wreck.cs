namespace Fletchwise.Staging.Setbacks;

internal static class Wreck
{
    /// <summary>What a program leaves behind that dies at this moment. Nobody has its folder any more.</summary>
    public static void Keep(string folder, string copy)
    {
        Directory.CreateDirectory(copy);
        foreach (var file in Directory.GetFiles(folder).Where(static file => Path.GetFileName(file) != "in-use"))
        {
            try { File.Copy(file, Path.Combine(copy, Path.GetFileName(file))); }
            catch (FileNotFoundException) { /* it was only there until it took another one's place */ }
        }
    }
}
