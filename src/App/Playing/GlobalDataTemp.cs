namespace Fletchwise.App.Playing;

/// <summary>What the menus are choosing, before there is a match.</summary>
public static class GlobalDataTemp
{
    public static PKMatchType pkMatchType;
    public static int matchGameType;
}
