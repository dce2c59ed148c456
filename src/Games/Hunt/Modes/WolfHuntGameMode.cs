using Fletchwise.App.Playing;
using Fletchwise.App.Sound;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Grid;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>By night wolves come for the hunter, one every half minute, or at once when none is left.</summary>
public class WolfHuntGameMode : ChallengeGameMode
{
    private const float BiteMeters = 3;
    private const float EndAfterSeconds = 1;
    private const int WeakHp = 5, StrongHp = 8;

    private readonly Injury injury;
    private float baseCreateDistance = 25;
    private float createAnimalCountDown, createAnimalCountDownDefault = 30;

    public WolfHuntGameMode(GameMgr gameMgr) : base(gameMgr, 2, "Wolf") => injury = new Injury(gameMgr);

    /// <summary>Of the hunter.</summary>
    public int hp { get; set; } = 20;

    public int hpMax { get; } = 20;

    /// <summary>In place of the end of the game; null: the game is over.</summary>
    protected Action? onHpZero { get; set; }

    /// <summary>After each bite; null: nobody else has to know.</summary>
    protected Action? onHurtEffect { get; set; }

    public override void Start()
    {
        gameMgr.GameObject.NeedChild("WolfActGrid").IsSwitchedOn = true;
        BowCamera.ins?.GameObject.Add(new Flinch());
        base.Start();
    }

    public override void SetLevel(int level) => Prepare(level, HuntLevel.OfWolves(level));

    public override void OnUpdate(float seconds, bool isPaused)
    {
        base.OnUpdate(seconds, isPaused);
        CheckAutoCreateAnimalByUpdate(seconds);
    }

    /// <summary>To see many of them soon.</summary>
    public void QuicklyCreateAnimalForDebug() => (baseCreateDistance, createAnimalCountDownDefault) = (15, 10);

    /// <summary>Now, whoever else is there.</summary>
    public void CreateAnimalIgnoreAndClearCountDown()
    {
        createAnimalCountDown = createAnimalCountDownDefault;
        CreateAnimal();
    }

    /// <summary>A wolf has landed before the hunter.</summary>
    public void OnAttacked(Wolf wolf, int hurtValue)
    {
        if (hp < 1 || Bearings.LevelDistance(hunterT.Position, wolf.Transform.Position) > BiteMeters) return;
        hp = Math.Max(hp - hurtValue, 0);
        AudioMgr.ins.PlayAnimalEffect("man_injured", AudioMgr.GetAudioSource(gameMgr.GameObject));
        DoTweenHurt();
        onHurtEffect?.Invoke();
        if (hp > 0) return;
        if (onHpZero is { } others) others();
        else gameMgr.After(EndAfterSeconds, AnnounceGameOver);
    }

    public void DoTweenHurt() => injury.Show();

    protected override void OnAnimalDead()
    {
        if (animalSet.Count == 0) CreateAnimalIgnoreAndClearCountDown();
    }

    private void CheckAutoCreateAnimalByUpdate(float deltaTime)
    {
        if (gameMgr.gameOver || animalCountMax == 0) return;
        createAnimalCountDown -= deltaTime;
        if (createAnimalCountDown <= 0) CreateAnimalIgnoreAndClearCountDown();
    }

    private void CreateAnimal()
    {
        if (NextType is not { } type) return;

        var wolf = Create<Wolf>(animalsBaseT.SomewhereAhead(baseCreateDistance));
        // Its number on other machines begins with 2.
        wolf.uid++;
        wolf.hp = type == 1 ? WeakHp : StrongHp;
        wolf.ChangeColorByType(type);
        wolf.onAttack += OnAttacked;
        WolfActGrid.ins?.areaMatrix.occupyPos(wolf.Transform.Position, wolf);
        Release(wolf);
    }
}
