using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Catalogues;

/// <summary>The names and pictures of all games that keep records.</summary>
public sealed class TextureMgr
{
    private const string Archery = "OlynpicArchery";

    private static readonly Slot<TextureMgr> Made = new(() => new TextureMgr());

    private readonly GameInfo[] games;

    private TextureMgr()
    {
        games =
        [
            Game(1, "静止靶 (单人)", Archery, "OlynpicArchery"),
            Game(2, "静止靶 (本地PK)", Archery, "OlynpicArchery"),
            Game(3, "兔子关卡 (单人)", "HareHunt", "rabbit_level"),
            Game(4, "野鸡关卡 (单人)", "PheasuntHunt", "hunt_level"),
            Game(5, "野狼关卡 (单人)", "WolfHunt", "wolf_level"),
            Game(6, "兔子关卡 (本地PK)", "HareHunt", "rabbit_level"),
            Game(7, "野鸡关卡 (本地PK)", "PheasuntHunt", "hunt_level"),
            Game(8, "野狼关卡 (本地PK)", "WolfHunt", "wolf_level"),
            Game(9, "静止靶 (联机PK)", Archery, "OlynpicArchery"),
            Game(10, "兔子关卡 (联机PK)", "HareHunt", "rabbit_level"),
            Game(11, "野鸡关卡 (联机PK)", "PheasuntHunt", "hunt_level"),
            Game(12, "野狼关卡 (联机PK)", "WolfHunt", "wolf_level"),
            Game(13, "野鸭关卡 (单人)", "LevelDuckHunter", "duck_level"),
            Game(14, "荒野射击 (单人)", "LevelWildAttack", "wild_level"),
            Game(15, "水果达人 (单人)", "FruitExpert", "FruitExpert"),
            Game(16, "移动靶 (单人)", "MovingTarget", "movingTarget_level", languageType: 2),
        ];
    }

    public static TextureMgr ins => Made.Value;

    /// <summary>null: free practice, the simulator and numbers that no game has</summary>
    public GameInfo? GetGameInfos(int gameType)
    {
        if (gameType < 1 || gameType > games.Length) return null;
        var game = games[gameType - 1];
        // Asked for each time: a player changes from bow to gun.
        return game.textId == Archery && GlobalData.MyDeviceMode == DeviceMode.Gun
            ? game with { textId = "OlynpicArcheryGun" }
            : game;
    }

    private static GameInfo Game(int gameType, string name, string textId, string icon, int languageType = 1)
    {
        var path = "Textures/GameIcon/" + icon;
        return new GameInfo(gameType, name, textId, languageType, path, Stage.Current.Resources.Sprite(path));
    }
}
