using System.Numerics;
using Fletchwise.App.Sound;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Sharing;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Waves;

/// <summary>The course of a game: a warm-up until the flag bearer falls, then one level after the other.</summary>
public sealed class ProcessManager : Singleton<ProcessManager>
{
    private const int FlagBearer = 1;
    private const float BalloonAside = 5;

    private readonly List<GameObject> stayArrowList = [];
    private ProcessData configData;
    private float currLevelTime, balloonTime, processInterval;
    private int currMonsterIndex;
    private bool isOver, ableChanged;

    /// <summary>0 is the warm-up.</summary>
    public int CurrLevel { get; private set; }

    /// <summary>Of this level; counted when a body is gone.</summary>
    public int EnemyDeadNum { get; private set; }

    /// <summary>In the order in which they stand.</summary>
    public List<StageProperty> stagePropList { get; } = [];

    public static int LevelCount => ProcessModule.GetInstance().processDataDic.Count;

    /// <summary>As "4/15".</summary>
    public string Reached => $"{Math.Min(CurrLevel, LevelCount)}/{LevelCount}";

    private int MonsterCount => configData.monsterId?.Count ?? 0;

    public void Init()
    {
        stayArrowList.Clear();
        InitStageProp();
        RestartLevel();
    }

    public void InitStageProp()
    {
        stagePropList.Clear();
        foreach (var child in GameMananger.GetInstance().Field.BarrelTrans.Children)
            if (child.GameObject.Get<StageProperty>() is { } prop)
                stagePropList.Add(prop);
    }

    public void RestartLevel()
    {
        isOver = ableChanged = false;
        processInterval = 0;
        balloonTime = NextBalloon();
        ChangeLevel(0);
        EnemyManager.GetInstance().CreateEnemy(FlagBearer, -1);
    }

    public void ChangeLevel(int level)
    {
        CurrLevel = level;
        EnemyDeadNum = 0;
        ResetStayArrows();
        if (level <= 1)
        {
            ResetStagePorperty();
            GameMananger.GetInstance().BarrelTriggerCount = 0;
        }

        UIManager.GetInstance().SetDefaultProcess(level > 0);
        if (level == 0) return;

        AudioMgr.ins.Play("Voice/Process/Change", GameMananger.GetInstance().Field.Process);
        configData = ProcessModule.GetInstance().GetData(level);
        (currMonsterIndex, currLevelTime) = (0, 0);
        if (level > LevelCount) GameMananger.GetInstance().GameOver(true);
    }

    /// <summary>Each frame.</summary>
    public void Update()
    {
        if (isOver) return;
        var seconds = Stage.Current.Clock.FrameSeconds;
        if (CurrLevel < 1) WarmUp(seconds);
        else if (processInterval > 0) processInterval -= seconds;
        else if (ableChanged)
        {
            ableChanged = false;
            ChangeLevel(CurrLevel + 1);
        }
        else RunLevel(seconds);
    }

    /// <summary>The body of a monster is gone. An empty field brings the next one at once.</summary>
    public void EnemyDead()
    {
        EnemyDeadNum++;
        if (CurrLevel > 0 && EnemyDeadNum < MonsterCount && EnemyManager.GetInstance().enemyList.Count == 0
            && configData.refreshTime is { } times)
            currLevelTime = MathF.Max(currLevelTime, times[EnemyDeadNum]);
    }

    public void GameOver(bool isWin)
    {
        if (isOver) return;
        isOver = true;
        AudioMgr.ins.Play("Voice/Process/" + (isWin ? "Success" : "Defeat"), GameMananger.GetInstance().Field.Process);
    }

    /// <summary>It stays in the ground until the level changes.</summary>
    public void AddStayArrow(GameObject arrow) => stayArrowList.Add(arrow);

    public void ResetStayArrows()
    {
        foreach (var arrow in stayArrowList) arrow.Destroy();
        stayArrowList.Clear();
    }

    public void ResetStagePorperty()
    {
        foreach (var prop in stagePropList)
            if (prop.Exists())
                prop.ResetProp();
    }

    private void WarmUp(float seconds)
    {
        if (balloonTime > 0) balloonTime -= seconds;
        else
        {
            balloonTime = NextBalloon();
            LetBalloonRise();
        }

        if (EnemyDeadNum == 1) ChangeLevel(CurrLevel + 1);
    }

    private void RunLevel(float seconds)
    {
        currLevelTime += seconds;
        if (configData is { monsterId: { } monsters, weight: { } weights, refreshTime: { } times }
            && currMonsterIndex < monsters.Count && currLevelTime >= times[currMonsterIndex])
        {
            var group = WeightRandomUtils.GetInstance().GetRandomId(weights[currMonsterIndex]);
            // Nobody waits for one that can't come.
            if (!EnemyManager.GetInstance().CreateEnemy(monsters[currMonsterIndex++], group)) EnemyDead();
        }

        if (EnemyDeadNum != MonsterCount) return;
        processInterval = GameModule.GetInstance().GetData("processInterval");
        ableChanged = true;
    }

    private void LetBalloonRise()
    {
        if (stagePropList.Count == 0) return;
        // Never before the last one.
        var prop = stagePropList[Stage.Current.Dice.Whole(0, stagePropList.Count - 1)];
        var balloon = BalloonPool.GetInstance().GetObject();
        balloon.Transform.Position = prop.Transform.Position + Vector3.UnitZ * BalloonAside;
        balloon.IsSwitchedOn = true;
    }

    private static float NextBalloon() => Between("balloonSpawnTime");

    internal static float Between(string pair)
    {
        var seconds = GameModule.GetInstance().GetDoubleParams(pair);
        return Stage.Current.Dice.Real(seconds.X, seconds.Y);
    }
}
