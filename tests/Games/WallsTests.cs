/*
 * Reads the source files under src/Games and fails where one game's folder names the namespace of
 * another, unless MayUse allows it. Names that match no folder are ignored.
 */
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Fletchwise.Games.Tests;

public sealed partial class WallsTests
{
    private static readonly string[] forAll = ["Archer", "Displays"];

    [Fact]
    public void AGameNamesNoOtherGame()
    {
        var games = Path.GetFullPath(Path.Combine(Path.GetDirectoryName(OwnPath())!, "../../src/Games"));
        var rooms = Directory.GetDirectories(games).Select(folder => Path.GetFileName(folder)!).ToHashSet();
        var strangers =
            from room in rooms
            from file in Directory.EnumerateFiles(Path.Combine(games, room), "*.cs", SearchOption.AllDirectories)
            from Match named in RoomName().Matches(File.ReadAllText(file))
            let other = named.Groups[1].Value
            where rooms.Contains(other) && !MayUse(room, other)
            select $"{Path.GetRelativePath(games, file)} names {other}";
        // Shows that the right folder was read, for without any rooms there would be no strangers
        // either.
        Assert.Contains("Range", rooms);
        Assert.Empty(strangers.Distinct());
    }

    /// <summary>
    /// Rooms for all may be named by the games but not by each other: Archer naming Displays is
    /// refused.
    /// </summary>
    private static bool MayUse(string room, string other) => room == other
        || (forAll.Contains(other) && !forAll.Contains(room))
        || (room == "Online" && other is "Range" or "Hunt");

    /// <summary>
    /// The compiler fills in the path of this source file, so the test needs the sources in place
    /// where it was built.
    /// </summary>
    private static string OwnPath([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"Fletchwise\.Games\.(\w+)")]
    private static partial Regex RoomName();
}
