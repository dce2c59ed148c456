/*
 * Keeps the animals of two machines alike. Describe turns the living ones into records to be sent,
 * and Take turns such a report into mirrors, which it makes, updates or removes by id. Hits go
 * separately: TakeHit collects one that happened here, and Hit applies one that was told. The set
 * of living animals is handed in from outside and is only read here.
 */
using System.Globalization;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Games.Online.Mirrors;

/// <param name="living">all of the kind that live here, mirrors too</param>
internal sealed class AnimalMirrors<TAnimal, TRecord>(ChallengeGameMode mode, HashSet<TAnimal> living) : IAnimalMirrors
    where TAnimal : TargetAnimal
    where TRecord : AnimalSyncData<TAnimal>, new()
{
    private const int MostAnimals = 32;

    private readonly Dictionary<int, AnimalMirror<TAnimal>> animalSyncMap = [];
    /// <summary>
    /// Reused from call to call: Describe returns this very list, and its next call overwrites the
    /// records.
    /// </summary>
    private readonly List<TRecord> records = [];
    private string heard = "";

    public object Describe()
    {
        while (records.Count < living.Count) records.Add(new());
        // Cuts the surplus after animals have gone. With 5 records and 3 animals, it removes 2
        // from index 3 on; with equal counts, none.
        records.RemoveRange(living.Count, records.Count - living.Count);
        var i = 0;
        foreach (var animal in living) records[i++].SetData(animal);
        return records;
    }

    public bool Take(string data)
    {
        // Only accepted text is remembered, so a repeated good report costs no parsing, while a
        // refused one is checked again.
        if (data == heard) return true;
        if (Json.Read<List<TRecord>>(data, out var isWhole) is not { Count: <= MostAnimals } told
            || !isWhole || !told.TrueForAll(static record => record.IsSound)) return false;

        heard = data;
        // Marks all mirrors, clears the mark of those the report names, then removes the others.
        // With 1, 2 and 3 known and 1, 3 and 4 told, 4 is made and 2 vanishes.
        foreach (var mirror in animalSyncMap.Values) mirror.isInvalid = true;
        foreach (var record in told)
        {
            if (!animalSyncMap.TryGetValue(record.id, out var mirror)) animalSyncMap[record.id] = mirror = Make();
            mirror.SetSyncData(record);
            mirror.isInvalid = false;
            mirror.Animal.GameObject.IsSwitchedOn = true;
        }

        foreach (var (id, mirror) in animalSyncMap)
        {
            if (!mirror.isInvalid) continue;
            // A dictionary allows Remove during its own foreach, but not adding; new mirrors are
            // added in the loop above, which walks the report instead.
            animalSyncMap.Remove(id);
            mirror.Animal.Vanish();
        }

        return true;
    }

    /// <summary>
    /// Gives one hit per call and clears it so that it isn't told twice. Further hits wait for
    /// later calls.
    /// </summary>
    public string? TakeHit()
    {
        foreach (var animal in living)
        {
            if (animal.onHitData is not { } hit) continue;
            animal.onHitData = null;
            return hit;
        }

        return null;
    }

    /// <summary>
    /// Expects an id and a part around a single comma, as in "7,x"; signs and spaces in the id are
    /// refused. False means malformed: an id that no living animal has still gives true.
    /// </summary>
    public bool Hit(string data)
    {
        if (data.Split(',') is not [var id, var part]
            || !int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out var uid)) return false;
        foreach (var animal in living)
        {
            if (animal.uid != uid) continue;
            animal.OnHitLogic(arrow: null, part);
            break;
        }

        return true;
    }

    public void ClearDead()
    {
        foreach (var animal in living)
            if (animal.onDoNextShootWillDestroy)
                animal.Vanish();
    }

    private AnimalMirror<TAnimal> Make()
    {
        var animal = mode.animalPrefab.Copy(mode.animalsBaseT).Need<TAnimal>();
        animal.isMirror = true;
        // Sits on the animal's own GameObject, so moving the mirror's Transform moves the animal.
        return animal.GameObject.Add(new AnimalMirror<TAnimal>(animal));
    }
}
