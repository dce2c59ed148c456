using Fletchwise.App.Playing;
using Fletchwise.Games.Archer.Shooting;

namespace Fletchwise.Games.Online;

partial class PKGameMode_OnlinePK
{
    /// <summary>What this machine has shown of the match.</summary>
    public sealed class GameDisplay
    {
        /// <summary>The last round that the players were told of.</summary>
        public int showRoundValueOnReadyView;

        private int round, nextPlayerExcuteID;

        /// <summary>Of a match at one machine; here the players have faces of their own.</summary>
        public int[] playerRoleIDs => GlobalData.localPK_playerRoleIDs;

        /// <summary>Shows what has changed since the last time, on whichever machine.</summary>
        public void Update(PKGameMode_OnlinePK mode)
        {
            var match = mode.gameLogic;
            if (round != match.round)
            {
                round = match.round;
                mode.PlaceTarget();
            }

            if (nextPlayerExcuteID != match.nextPlayerExcuteID)
            {
                nextPlayerExcuteID = match.nextPlayerExcuteID;
                mode.BanBowReady();
                mode.Open(ReadyView);
                Arrow.DestroyAll();
            }

            if (!match.gameEnd || mode.gameMgr.gameOver) return;
            mode.gameMgr.StopGame();
            mode.Open(SettleView);
        }
    }
}
