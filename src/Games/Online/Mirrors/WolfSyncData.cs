/*
 * Adds a count of deaths to the walker's record, so a mirror expires when the count changes, not
 * with each record.
 */
using System.Text.Json.Serialization;
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Online.Mirrors;

internal sealed class WolfSyncData : WalkerSyncData<Wolf>
{
    /// <summary>How often it has died.</summary>
    [JsonPropertyOrder(Last)] public int di;

    public override void SetData(Wolf animal)
    {
        base.SetData(animal);
        di = animal.deadID;
    }

    public override void ShowOn(Wolf mirror, float metersPerSecond)
    {
        base.ShowOn(mirror, metersPerSecond);
        // 1 told and 0 here: it expires; 1 told again does nothing.
        if (di == mirror.deadID) return;
        mirror.Expire();
        mirror.deadID = di;
    }
}
