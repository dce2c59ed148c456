using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Sharing;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Waves;

/// <summary>The bodies of monsters, by their weapon.</summary>
public sealed class EnemyPool : Singleton<EnemyPool>, IObjectPool
{
    /// <summary>The templates of the bodies with sword, axe and spear.</summary>
    public static readonly string[] Bodies =
        ["Enemy/yellow/duyanguai_skin_jiandun", "Enemy/yellow/duyanguai_skin_fudun", "Enemy/yellow/duyanguai_skin_maodun"];

    public const string FlagBearer = "Enemy/yellow/duyanguai_skin_flag";

    private Pooled[] bodies = [];

    public void Init()
    {
        var parent = GameMananger.GetInstance().Field.EnemyPool;
        var levels = ProcessModule.GetInstance();
        // The last level has the most.
        var count = levels.GetData(levels.processDataDic.Count).monsterId?.Count ?? 0;
        bodies = Array.ConvertAll(Bodies, body => new Pooled(body, parent));
        foreach (var kind in bodies) kind.Prepare(count);
    }

    public GameObject? GetObject() => null;

    /// <param name="weapon">counted from 1</param>
    public GameObject GetObject(int weapon) => bodies[weapon - 1].Take();

    public void RecycleAll()
    {
        foreach (var body in GameMananger.GetInstance().Field.EnemyPool.Children.ToArray()) body.GameObject.IsSwitchedOn = false;
    }
}
