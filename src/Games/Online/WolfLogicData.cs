using System.Text.Json.Serialization;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Hunt.Screens;

namespace Fletchwise.Games.Online;

/// <summary>How an online hunt of wolves stands: they bite, so the hunters' lives count, too.</summary>
internal sealed class WolfLogicData : SyncLogicData
{
    private const int AfterScores = 2;

    /// <summary>Of each player, when he last had the bow.</summary>
    [JsonPropertyOrder(AfterScores)] public int[] hpList = new int[2];

    /// <summary>Of the player on turn.</summary>
    [JsonPropertyOrder(AfterScores)] public int hp;

    [JsonPropertyOrder(AfterScores)] public bool[] dieList = new bool[2];

    public override bool IsSound => base.IsSound && hpList.Length == 2 && dieList.Length == 2;

    public override void Input(ChallengeGameMode mode, HuntTurns turns)
    {
        base.Input(mode, turns);
        if (mode is WolfHuntGameMode_LocalPK hunt) (hpList, hp, dieList) = (hunt.playerHpList, hunt.hp, hunt.playerDieList);
    }

    public override void Output(ChallengeGameMode mode, HuntTurns turns)
    {
        var isOther = turns.currentPlayerIndex != currentPlayerIndex;
        base.Output(mode, turns);
        if (mode is not WolfHuntGameMode_LocalPK hunt) return;
        hunt.hp = hp;
        hpList.CopyTo(hunt.playerHpList, 0);
        dieList.CopyTo(hunt.playerDieList, 0);
        if (isOther) HunterGameView.ins?.RenderHPImmediate();
    }
}
