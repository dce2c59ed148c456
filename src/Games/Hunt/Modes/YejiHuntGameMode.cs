/*
 * Keeps pheasants in the air until the level has no next type. The constructor takes the flying
 * height and the trees from what hangs below the GameMgr's object, so the scene must stand before
 * the mode is made. Start readies the heights, from which CreateAnimals later draws one for each
 * bird.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>Two pheasants at a time, from one tree and the other in turns.</summary>
public class YejiHuntGameMode : ChallengeGameMode
{
    private const int TreesInTurns = 2;
    private const float NextAfterSeconds = 1;

    public YejiHuntGameMode(GameMgr gameMgr) : base(gameMgr, 1, "Yeji")
    {
        flyPlaneHeight = gameMgr.GameObject.NeedChild("FlyPlane").Transform.LocalPosition.Y;
        treeAreaRecorder = gameMgr.GameObject.GetBelow<TreeAreaRecorder>()?.InitAndGet()
            ?? throw new InvalidOperationException("The hunt has no trees for pheasants.");
    }

    /// <summary>Above the ground, in metres.</summary>
    public float flyPlaneHeight { get; }

    public TreeAreaRecorder treeAreaRecorder { get; }

    public override void Start()
    {
        Yeji.InitPreHeights();
        base.Start();
    }

    public override void SetLevel(int level)
    {
        Prepare(level, HuntLevel.OfPheasants(level));
        CreateAnimals();
    }

    /// <summary>
    /// Places are counted when the second is over, not at the death: after two deaths close
    /// together the first call may fill both places, and the second then finds nothing to do.
    /// </summary>
    protected override void OnAnimalDead() => gameMgr.After(NextAfterSeconds, CreateAnimals);

    private void CreateAnimals()
    {
        while (animalSet.Count < maxAnimalCountAtTheSameTime && NextType is not null)
        {
            // Even indices take tree 0 and odd ones tree 1.
            var tree = treeAreaRecorder.getValidAreaInfo(animalCreateIndex % TreesInTurns);
            var bird = Create<Yeji>(Yeji.CalculateNewPosByTreePos(animalsBaseT, flyPlaneHeight, tree));
            (bird.treeAreaRecorder, bird.flyPlaneHeight) = (treeAreaRecorder, flyPlaneHeight);
            Release(bird);
            bird.SetFlyHeight(Yeji.RandomOnePreHeight(bird));
        }
    }
}
