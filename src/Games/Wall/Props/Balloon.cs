/*
 * Rises a little every frame until it is hit or reaches the height given by "balloonDead".
 * PropTrigger pays out and OnFrame gives up at the top, and both end in DestorySelf, which hides
 * the balloon, lets the burst play and switches the object off. OnEnabled undoes all of that, so
 * the same object can rise again.
 */
using System.Numerics;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Props;

/// <summary>Rises, and carries help: a damaged wall is mended, a whole one brings points.</summary>
public sealed class Balloon : StageProperty
{
    private const double BurstSeconds = 1.5;
    private const float TextHeight = 10;

    private Vector3 rise;
    private bool played, hasTriggered;

    public override StagePropertyType propType => StagePropertyType.Balloon;

    public required MeshRenderer Skin { get; init; }

    public required Collider Shell { get; init; }

    public required Transform Burst { get; init; }

    public override void PropTrigger(PlayerTypeEnum player)
    {
        if (hasTriggered) return;
        hasTriggered = true;
        var score = propData.score;
        var place = Game.Field.Eye.ToScreen(Transform.Position + Vector3.UnitY * TextHeight);
        // The same number from the table serves as health or as points, never both: with health
        // below the maximum, no score is added.
        if (Game.HP < Game.HPMax)
        {
            Game.AddHp(score);
            Flotage.Show(place, score, "RenewRGB", "hpUnit", FlotageTypeEnum.Vertical);
        }
        else
        {
            Game.AddScore(score, player);
            Flotage.Show(place, score, "scoreRGB", "scoreUnit", FlotageTypeEnum.Vertical);
        }

        Start(DestorySelf(true));
    }

    /// <summary>
    /// Nothing to do here: OnEnabled puts a balloon back in order whenever it is switched on.
    /// </summary>
    public override void ResetProp() { }

    public IEnumerator<Wait> DestorySelf(bool isShooted)
    {
        played = true;
        // Skin and shell go first, while the object stays on for 1.5 seconds; switched off at
        // once, it would take the burst with it.
        Skin.Enabled = Shell.Enabled = false;
        if (isShooted) Play("StageProperty/Balloon_Trigger");
        Burst.Play();
        yield return Wait.Seconds(BurstSeconds);
        GameObject.IsSwitchedOn = false;
    }

    /// <summary>Whatever was left of its last life is forgotten.</summary>
    protected override void OnEnabled()
    {
        // Must come first: a DestorySelf still waiting from the last life would switch the new
        // balloon off in mid-air.
        StopRoutines();
        played = hasTriggered = false;
        Skin.Enabled = Shell.Enabled = true;
        Burst.Clear();
        rise = new Vector3(Stage.Dice.Whole(-1, 2), 2, Stage.Dice.Whole(-1, 2));
    }

    protected override void OnFrame()
    {
        if (played) return;
        if (Transform.Position.Y < GameModule.GetInstance().GetData("balloonDead"))
            Transform.Position += rise * Clock.FrameSeconds;
        else Start(DestorySelf(false));
    }
}
