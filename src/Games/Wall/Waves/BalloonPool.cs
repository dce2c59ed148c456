using System.Numerics;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Sharing;

namespace Fletchwise.Games.Wall.Waves;

/// <summary>Balloons in six colours. The red ones are what dead monsters leave.</summary>
public sealed class BalloonPool : Singleton<BalloonPool>, IObjectPool
{
    public const int Kinds = 6;

    private const int Red = 3, OfEachKind = 5;

    private Pooled[] balloonObjs = [];

    /// <param name="kind">from 1 to <see cref="Kinds"/></param>
    public static string PathOf(int kind) => $"StageProperty/balloon_{kind}";

    public void Init()
    {
        var parent = GameMananger.GetInstance().Field.BalloonPool;
        balloonObjs = [.. Enumerable.Range(1, Kinds).Select(kind => new Pooled(PathOf(kind), parent))];
        foreach (var kind in balloonObjs) kind.Prepare(OfEachKind);
    }

    /// <summary>Of any colour.</summary>
    public GameObject GetObject() => AnyKind().FindIdle() ?? AnyKind().Take();

    public GameObject GetRedBalloon() => balloonObjs[Red - 1].Take();

    public void RecycleAll()
    {
        foreach (var balloon in GameMananger.GetInstance().Field.BalloonPool.Children)
            balloon.LocalRotation = Quaternion.Identity;
        foreach (var kind in balloonObjs) kind.RecycleAll();
    }

    private Pooled AnyKind() => balloonObjs[Stage.Current.Dice.Whole(0, Kinds)];
}
