using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Playing;

/// <summary>What the menus are choosing, before there is a match.</summary>
public static class GlobalDataTemp
{
    private static readonly Slot<PKMatchType> matchType = new(static () => PKMatchType.None);
    private static readonly Slot<int> gameType = new(static () => 0);

    public static ref PKMatchType pkMatchType => ref matchType.Value;

    public static ref int matchGameType => ref gameType.Value;
}
