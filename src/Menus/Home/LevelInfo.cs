namespace Fletchwise.Menus.Home;

/// <summary>A game of the carousel.</summary>
/// <param name="Name">for developers; players read the text of <paramref name="textId"/></param>
/// <param name="Icon">the path of its picture</param>
/// <param name="startGameType">-1: it can't be started</param>
public sealed record LevelInfo(string Name, string Icon, string textId, int startGameType);
