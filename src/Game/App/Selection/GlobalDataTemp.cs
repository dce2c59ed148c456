namespace Fletchwise.Game.App.Selection;

/// <summary>What the menus are choosing, before there is a match.</summary>
public static class GlobalDataTemp
{
    public static PKMatchType pkMatchType = PKMatchType.None;
    public static int matchGameType;
}
