using System.Globalization;
using System.Text;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Sharing;

namespace Fletchwise.Games.Wall.Tables;

/// <summary>Reads files of lines, and the cells in them the same way in every language.</summary>
public sealed class CSVUtils : Singleton<CSVUtils>
{
    private const string Folder = "wall";

    /// <summary>Where the tables lie that came with the game, as an address.</summary>
    public string GetStreamingAssetPath()
        => new Uri(Path.Combine(Stage.Current.Installation.ContentFolder, Folder)).AbsoluteUri;

    /// <summary>Where the copy of the last good tables lies.</summary>
    public string GetPersistentPath() => Stage.Current.Installation.DataFolder;

    /// <param name="path">a folder or its address</param>
    /// <returns>null: it can't be read</returns>
    public string[]? LoadFile(string path, string fileName)
    {
        if (path.StartsWith(Uri.UriSchemeFile + Uri.SchemeDelimiter, StringComparison.Ordinal)) path = new Uri(path).LocalPath;
        try { return File.ReadAllLines(path + "/" + fileName, Encoding.UTF8); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Stage.Current.Log.Warning($"'{fileName}' can't be read: {exception.Message}");
            return null;
        }
    }

    internal static int Whole(string cell) => int.Parse(cell, NumberStyles.Integer, CultureInfo.InvariantCulture);

    internal static float Real(string cell) => float.Parse(cell, NumberStyles.Float, CultureInfo.InvariantCulture);

    internal static List<int> Wholes(string cell) => [.. cell.Trim('"').Split('|').Select(Whole)];
}
