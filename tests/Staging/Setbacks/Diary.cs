using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// What is kept on two evenings, without a game, while the disk makes trouble at one access to the data folder. Before and after
/// that all is well: so it has to end as if nothing had been.
/// </summary>
public static class Diary
{
    /// <param name="access">the one at which it begins; null: all is well</param>
    /// <returns>what is known afterwards; null: there were not so many accesses</returns>
    public static string? Write(DiskTrouble trouble, int? access = null)
    {
        var folder = Directory.CreateTempSubdirectory("diary-").FullName;
        var data = Path.Combine(folder, "data");
        try
        {
            using (var disk = new StumblingFolder(data, trouble, access))
            {
                foreach (var evening in (int[])[1, 2])
                {
                    Spend(evening, data, disk, trouble);
                    if (!disk.IsDead) continue;
                    disk.IsOver = true;
                    Spend(evening, data, disk, trouble);
                }

                if (access is not null && !disk.IsReached) return null;
            }

            using var next = new Installation(new Log(), data);
            var files = Directory.GetFiles(data).Select(Path.GetFileName).Order();
            return $"{next.Store.Whole("Score1")} {next.Store.Whole("Score2")}, a secret {next.Store.Secret("Token")}, "
                + string.Join(' ', files);
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static void Spend(int evening, string data, StumblingFolder disk, DiskTrouble trouble)
    {
        using var game = new Installation(new Log(), data);
        var store = game.Store;
        store.Set($"Score{evening}", evening);
        if (store.Secret("Token") == "" && !store.AreSecretsStuck) store.SetSecret("Token", $"of evening {evening}");
        if (trouble != DiskTrouble.Full) return;
        // There is room again before he leaves.
        store.Flush();
        disk.IsOver = disk.IsFull;
    }
}
