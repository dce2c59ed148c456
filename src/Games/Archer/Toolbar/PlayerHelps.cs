using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;

namespace Fletchwise.Games.Archer.Toolbar;

/// <summary>What each player has switched on to make a game easier. That of the first one is kept for the next time.</summary>
internal sealed class PlayerHelps
{
    // What two players had when they chose to play once more; null: another game begins.
    private static readonly Slot<Help[]?> playerRecords = new(static () => null);

    private readonly Help[] helps = new Help[2];

    private static Store Store => Stage.Current.Store;

    private static string ScopeKey => OwnValues.KeyOf($"ScaleAim,{GameAssistUI.GetMyPlayerIndex()},");

    private static string SpeedKey => OwnValues.KeyOf($"ScaleShoot,{GameAssistUI.GetMyPlayerIndex()},");

    private static string DefaultsKey => OwnValues.KeyOf("sv1_ScaleAimShoot,");

    public ref Help Of(int player) => ref helps[player];

    public void Load(bool hasScope, bool hasSpeedCard)
    {
        if (CommonConfig.SpecialVersion1 && Store.Whole(DefaultsKey) == 0)
        {
            Store.Set(DefaultsKey, 1);
            Store.Set(ScopeKey, 0);
            Store.Set(SpeedKey, 1);
        }

        Array.Fill(helps, new Help
        {
            Scope = hasScope && Store.Whole(ScopeKey) == 1,
            FasterArrow = hasSpeedCard && Store.Whole(SpeedKey) == 1,
        });
        playerRecords.Value?.CopyTo(helps, 0);
        playerRecords.Value = null;
    }

    public void Save()
    {
        Store.Set(ScopeKey, helps[0].Scope ? 1 : 0);
        Store.Set(SpeedKey, helps[0].FasterArrow ? 1 : 0);
    }

    public void KeepForReplay() => playerRecords.Value = [.. helps];

    public struct Help
    {
        public bool Scope, FasterArrow;
    }
}
