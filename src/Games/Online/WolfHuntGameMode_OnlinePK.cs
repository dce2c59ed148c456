/*
 * Lets the helper decide when the rules of the local wolf hunt run, and when the other machine is
 * told instead.
 */
using Fletchwise.App.Playing;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Games.Online.Mirrors;

namespace Fletchwise.Games.Online;

/// <summary>Two players at two machines hunt the same wolves.</summary>
public sealed class WolfHuntGameMode_OnlinePK : WolfHuntGameMode_LocalPK
{
    private readonly OnlineHelper<WolfLogicData> onlineHelper;

    public WolfHuntGameMode_OnlinePK(GameMgr gameMgr) : base(gameMgr)
    {
        onlineHelper = new(this, turns, new AnimalMirrors<Wolf, WolfSyncData>(this, Wolf.wolfSet)) { Hurt = DoTweenHurt };
        onHurtEffect = onlineHelper.TellHurt;
    }

    /// <summary>
    /// The hunt itself begins once both players are here.
    /// </summary>
    public override void Start() => onlineHelper.InitSocketPlayer(base.Start);

    public override void Update()
    {
        // During the other player's turn, time moves on through OnUpdate as he reports it.
        if (onlineHelper.RunsClocks) base.Update();
    }

    public override void FrameUpdate() => onlineHelper.OnFrameUpdate();

    public override void onBowShoot() => onlineHelper.OnBowShoot();

    /// <summary>
    /// The second machine just asks the first to go on, and gets false.
    /// </summary>
    public override bool DoNextShoot() => onlineHelper.DoNextShoot(base.DoNextShoot);
}
