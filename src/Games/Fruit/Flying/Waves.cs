using Fletchwise.Games.Fruit.Rules;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>Has the cannon shoot wave after wave: the next one comes when the field has been empty for a while.</summary>
public sealed class Waves(CannonController cannon, FruitField field)
{
    private readonly List<FruitType> FruitsPendingSpawn = [];
    private float MakeNewWaveCountdown, TimeSinceLastFruitSpawn;

    /// <summary>Made in this game.</summary>
    public int Made { get; private set; }

    /// <summary>Within a wave no common fruit comes twice.</summary>
    public FruitTypeList Looks { get; } = new();

    public void Begin()
    {
        FruitsPendingSpawn.Clear();
        (Made, MakeNewWaveCountdown, TimeSinceLastFruitSpawn) = (0, GamingValues.MakeNewWaveCountdown, 0);
        GamingValues.ResetPomegranateSpawnedCount();
    }

    public void Run(float seconds, int scores)
    {
        if (FruitsPendingSpawn.Count > 0) Shoot(seconds);
        else if (field.Fruits.Count == 0)
        {
            if (MakeNewWaveCountdown > 0) MakeNewWaveCountdown -= seconds;
            else MakeFruitsWave(scores);
        }

        cannon.SecondsToShot = SecondsToShot();
    }

    /// <returns>what the cannon has just shot; null: nothing was left for it</returns>
    public FruitType? Take()
    {
        if (FruitsPendingSpawn is not [var type, ..]) return null;
        FruitsPendingSpawn.RemoveAt(0);
        return type;
    }

    private void Shoot(float seconds)
    {
        if (TimeSinceLastFruitSpawn > GamingValues.SpawnFruitInterval && !cannon.IsFireAnimating)
        {
            cannon.TriggerShot();
            if (FruitsPendingSpawn.Count == 1) TimeSinceLastFruitSpawn = 0;
        }

        if (TimeSinceLastFruitSpawn <= GamingValues.SpawnFruitInterval) TimeSinceLastFruitSpawn += seconds;
    }

    private void MakeFruitsWave(int scores)
    {
        Looks.ResetUniqueNormalIndex();
        GamingValues.AddWave(FruitsPendingSpawn, Made++, scores);
        MakeNewWaveCountdown = GamingValues.MakeNewWaveCountdown;
    }

    private float SecondsToShot()
    {
        var seconds = MathF.Max(GamingValues.SpawnFruitInterval - TimeSinceLastFruitSpawn, 0);
        if (FruitsPendingSpawn.Count > 0) return seconds;
        return field.Fruits.Count > 0 ? float.PositiveInfinity : seconds + MathF.Max(MakeNewWaveCountdown, 0);
    }
}
