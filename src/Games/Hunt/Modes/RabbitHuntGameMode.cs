/*
 * Keeps rabbits coming: SetLevel and each death run the same loop, which fills the free places
 * until the level has no next type.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>Two rabbits at a time, each farther away than the one before.</summary>
public class RabbitHuntGameMode(GameMgr gameMgr) : ChallengeGameMode(gameMgr, 0, "Rabbit")
{
    private const float plusCreateDistance = 2.5f;

    private float baseCreateDistance = 8;

    public override void SetLevel(int level)
    {
        Prepare(level, HuntLevel.OfRabbits(level));
        CreateAnimals();
    }

    protected override void OnAnimalDead() => CreateAnimals();

    private void CreateAnimals()
    {
        while (animalSet.Count < maxAnimalCountAtTheSameTime && NextType is { } type)
        {
            // The distance is raised only after the rabbit has its place and range, so the first
            // three start from 8, 10.5 and 13 m.
            var rabbit = Create<Rabbit>(animalsBaseT.SomewhereAhead(baseCreateDistance));
            (rabbit.baseDistance, rabbit.baseDistanceMoveRange) = (baseCreateDistance, plusCreateDistance);
            baseCreateDistance += plusCreateDistance;
            // The type doubles as hit points: a rabbit of type 2 has hp 2.
            rabbit.hp = type;
            rabbit.ChangeColorByType(type);
            Release(rabbit);
        }
    }
}
