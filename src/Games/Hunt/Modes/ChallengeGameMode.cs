using System.Globalization;
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>What all hunts share: the animals that live, the arrows and the time that are left, and the end.</summary>
public abstract class ChallengeGameMode : GameMode
{
    public const string Win = "胜利", Loss = "失败";

    public const string Views = "Prefabs/Views/";

    protected const int maxAnimalCountAtTheSameTime = 2;

    private const float HearingMeters = 2, SeeingMeters = 4;

    private static readonly Slot<string?> levelToEnter = new(static () => null);

    /// <summary>The level that the next scene begins with, as a number; null: the player chooses.</summary>
    public static ref string? enterNextLevel => ref levelToEnter.Value;

    /// <summary>0 rabbit, 1 pheasant, 2 wolf.</summary>
    public readonly int animalTypeID;

    /// <summary>All hunts are measured from here.</summary>
    public readonly Transform animalsBaseT;

    /// <summary>The bow stands for the hunter.</summary>
    public Transform hunterT => (ArmBow.ins ?? throw new InvalidOperationException("Nobody hunts.")).Transform;

    /// <summary>Copied for each animal that comes.</summary>
    public readonly GameObject animalPrefab;

    /// <summary>Those that live.</summary>
    public readonly HashSet<TargetAnimal> animalSet = [];

    /// <summary>Of the level, those still to come included.</summary>
    public int animalCount, animalCountMax;

    public int arrowCount, arrowCountMax;

    /// <summary>What is left, in seconds.</summary>
    public float time = 60;

    public int currentlevel;

    /// <summary>Shots on this machine cost no arrows: another one counts them.</summary>
    public bool banOnFletchwiseShootOut;

    /// <summary>Another machine brings the animals.</summary>
    public bool banCreateAnimal;

    private IReadOnlyList<int> animalCreateList = []; // the type of each

    protected ChallengeGameMode(GameMgr gameMgr, int animalTypeID, string animal) : base(gameMgr)
    {
        this.animalTypeID = animalTypeID;
        var animals = gameMgr.Stage.Find("Animals") ?? throw new InvalidOperationException("The hunt has no 'Animals'.");
        animalsBaseT = animals.Transform;
        animalPrefab = animals.NeedChild(animal);
        GameEventCenter.ins.onFletchwiseShootOut += (_, _) => CountArrow();
        GameEventCenter.ins.onTargetAnimalHurt += (hit, _) => FrightenNeighbours(hit);
        (nextLevel, enterNextLevel) = (enterNextLevel, null);
        BanBowReady();
    }

    /// <summary>null: the player chooses</summary>
    public string? nextLevel { get; }

    public override bool HasTurns => Turns is not null;

    public override int currentPlayerIndex => Turns?.currentPlayerIndex ?? 0;

    /// <summary>How many have come so far.</summary>
    protected int animalCreateIndex { get; private set; }

    /// <summary>The type of the animal that comes next; null: none does</summary>
    protected int? NextType
        => !banCreateAnimal && animalCreateIndex < animalCreateList.Count ? animalCreateList[animalCreateIndex] : null;

    private HuntTurns? Turns => (this as ChallengeGameModeLocalPK)?.turns; // null: one player hunts

    public static bool IsChallengeWolf() => AnimalOf(GameMgr.gameType) == 2;

    /// <returns>its <see cref="animalTypeID"/>; -1: no animals are hunted in such a game</returns>
    public static int AnimalOf(int gameType) => gameType switch
    {
        GameTypes.RabbitHunt or GameTypes.RabbitHuntLocalPK or GameTypes.RabbitHuntOnlinePK => 0,
        GameTypes.PheasantHunt or GameTypes.PheasantHuntLocalPK or GameTypes.PheasantHuntOnlinePK => 1,
        GameTypes.WolfHunt or GameTypes.WolfHuntLocalPK or GameTypes.WolfHuntOnlinePK => 2,
        _ => -1,
    };

    public override void Start()
    {
        if (Turns is { } turns)
        {
            Begin(HuntLevel.Last);
            Open("HunterGameView_LocalPK");
            turns.CallPlayer();
            return;
        }

        UnbanBowReady();
        if (nextLevel is null) AddSelectLevelView();
        else Begin(int.Parse(nextLevel, CultureInfo.InvariantCulture));
    }

    /// <summary>The hunt is on.</summary>
    public void Begin(int level)
    {
        SetLevel(level);
        AddHuntGameView();
    }

    /// <summary>Fills what there is to hunt with, and lets the first animals come.</summary>
    /// <param name="level">from 1 to <see cref="HuntLevel.Last"/></param>
    public abstract void SetLevel(int level);

    public override void Update() => OnUpdate(gameMgr.Clock.FrameSeconds, pauseTimeCounting);

    /// <summary>Time passes for the hunt.</summary>
    /// <param name="isPaused">the clocks stand still: nobody is aiming</param>
    public virtual void OnUpdate(float seconds, bool isPaused)
    {
        if (gameMgr.gameOver || isPaused) return;
        if (time <= 0)
        {
            time = 0;
            AnnounceGameOver();
        }
        else if (GlobalData.pkMatchType != PKMatchType.None || !UserSettings.ins.trainMode)
        {
            time -= seconds;
        }

        if (Turns is { } turns && !gameMgr.gameOver) CountShotTime(turns, seconds);
    }

    public override void HitTarget(float score)
    {
        if (Arrow.arrowSet is [.., { hitType: HitType.NotTarget } arrow]) Frighten(arrow.Head.Position);
    }

    /// <summary>A shot into the grass is heard by those who are near.</summary>
    public void Frighten(Vector3 place)
    {
        foreach (var animal in animalSet)
            if (Vector3.Distance(place, animal.Transform.Position) < HearingMeters)
                animal.Startle();
    }

    public override bool DoNextShoot()
    {
        if (gameMgr.gameOver) return false;
        if (animalCount == 0 || arrowCount == 0)
        {
            AnnounceGameOver();
            return false;
        }

        if (Turns is { } turns) PassOn(turns);
        return true;
    }

    /// <summary><see cref="Win"/> or <see cref="Loss"/>, whatever ended the hunt.</summary>
    public override object[] Settle() => [animalCount == 0 ? Win : Loss];

    /// <summary>Once: whoever was bitten to death may still have shot the last wolf.</summary>
    public void AnnounceGameOver()
    {
        if (gameMgr.gameOver) return;
        gameMgr.StopGame();
        Open("HunterGameSettleView");
    }

    public void AddSelectLevelView() => Open("HuntGameSelectLevelView");

    public void AddHuntGameView() => Open("HunterGameView");

    /// <summary>Puts a screen below the game's own object, under its name.</summary>
    private void Open(string view) => gameMgr.Stage.Templates.Make(Views + view, gameMgr.Transform).Name = view;

    protected void Prepare(int level, HuntLevel budget)
    {
        currentlevel = level;
        animalCreateList = budget.Animals;
        animalCount = animalCountMax = budget.Animals.Count;
        arrowCount = arrowCountMax = budget.Arrows;
        time = budget.Seconds;
    }

    /// <summary>A copy of the template, not yet alive: it is given what it needs, and then to <see cref="Release"/>.</summary>
    protected T Create<T>(Vector3 place) where T : TargetAnimal
    {
        var animal = animalPrefab.Copy(animalsBaseT).Need<T>();
        animal.Transform.Position = place;
        animal.uid = ++animalCreateIndex;
        animal.onDie += Bury;
        return animal;
    }

    protected void Release(TargetAnimal animal)
    {
        animal.GameObject.IsSwitchedOn = true;
        animal.RotateByWorldY(gameMgr.Stage.Dice.Real(0, 360));
        animalSet.Add(animal);
    }

    /// <summary>While a player of two aims: whoever is too slow loses the shot.</summary>
    protected virtual void CountShotTime(HuntTurns turns, float seconds)
    {
        if (!turns.HasTime(seconds)) turns.TimeOut();
    }

    /// <summary>After each arrow the other one shoots.</summary>
    protected virtual void PassOn(HuntTurns turns) => turns.NextPlayerFinal();

    /// <summary>One less; the next may come.</summary>
    protected abstract void OnAnimalDead();

    private void Bury(TargetAnimal animal)
    {
        animalCount--;
        animalSet.Remove(animal);
        if (animalCount == 0) KeepLevel();
        OnAnimalDead();
    }

    /// <summary>At once: whoever goes home before the result stands has passed it all the same.</summary>
    private void KeepLevel()
    {
        if (HasTurns || UserSettings.ins.trainMode) return;
        LoginMgr.myUserInfo.SetChallengeLevelPass(GameMgr.gameType, currentlevel);
        LoginMgr.myUserInfo.Save();
    }

    /// <summary>A hit is seen farther than a miss is heard.</summary>
    private void FrightenNeighbours(Component hit)
    {
        foreach (var animal in animalSet)
            if (animal != hit && Vector3.Distance(hit.Transform.Position, animal.Transform.Position) < SeeingMeters)
                animal.Startle();
    }

    private void CountArrow()
    {
        if (!banOnFletchwiseShootOut && arrowCount > 0) arrowCount--;
    }
}
