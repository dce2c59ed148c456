using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Storage;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Mirrors;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Archer.Toolbar;

namespace Fletchwise.Games.Online;

/// <summary>One bow at two machines: whoever isn't on turn sees through the other's eyes, and sees his arrows fly.</summary>
internal sealed class RemoteArcher
{
    private const float PerSecond = 12;

    private readonly Glide aim = new(PerSecond);
    private readonly ArrowMirrors arrows = new();
    private readonly List<ArrowSync.SyncData> flying = [];
    private string heardArrows = "";

    /// <summary>An arrow of the other player has struck what is no target, there.</summary>
    public Action<Vector3>? Missed { get => arrows.Missed; set => arrows.Missed = value; }

    /// <summary>Only who is on turn has the bow in his own hands.</summary>
    public void AutoSwitchBanUserControlBow(bool isMine)
    {
        if (ArmBow.ins is { } bow) bow.banLogic = !isMine;
        if (BowCamera.ins is { } eye) eye.banLogic = !isMine;
        if (isMine) aim.Forget();
    }

    /// <summary>How this player holds the bow, as "x,y,z,w,phase,zoom".</summary>
    public string DescribeBow()
    {
        var look = BowCamera.ins?.Transform.Rotation ?? Quaternion.Identity;
        var zoom = GameAssistUI.ins is { scaleAimOn: true } tools ? tools.aimScaleValue : 0;
        return $"{SyncDataUtil.QuatToStr(look)},{(int)(ArmBow.ins?.phase ?? ArmBow.Phase.Idle)},{zoom}";
    }

    /// <returns>false: nobody holds a bow like that</returns>
    public bool TakeBow(string data)
    {
        if (data.Split(',') is not [_, _, _, _, var phase, var zoom] || SyncDataUtil.StrToQuat(data) is not { } look
            || !int.TryParse(phase, out var step) || !Enum.IsDefined((ArmBow.Phase)step)
            || !int.TryParse(zoom, out var scale)) return false;
        aim.Report(Vector3.Zero, look);
        if (ArmBow.ins is { } bow) bow.phase = (ArmBow.Phase)step;
        GameAssistUI.ins?.playerScaleAimValue_OnlinePK = scale;
        return true;
    }

    /// <summary>This player's arrows, as they are now.</summary>
    public List<ArrowSync.SyncData> DescribeArrows()
    {
        flying.Clear();
        foreach (var arrow in Arrow.arrowSet)
        {
            // The oldest has made room for the newest, but is listed until this frame ends: that would be one too many.
            if (arrow.IsDestroyed) continue;
            arrow.outputSyncData.SetData(arrow);
            flying.Add(arrow.outputSyncData);
        }

        return flying;
    }

    /// <returns>false: no arrows fly like that</returns>
    public bool TakeArrows(string data)
    {
        // Most of the time none flies, and the same is told thirty times a second.
        if (data == heardArrows) return true;
        if (ArmBow.ins is not { } bow) return false;
        if (Json.Read<List<ArrowSync.SyncData>>(data, out var isWhole) is not { Count: <= ArmBow.MostArrows } records
            || !isWhole || !records.TrueForAll(static record => record.IsSound)) return false;

        heardArrows = data;
        arrows.Refresh(records, GlobalData.IsGun ? bow.bullet : bow.arrow);
        return true;
    }

    /// <summary>The turn has gone on: what still flies came too late, and nobody looks after what has landed.</summary>
    public void EndShots()
    {
        arrows.EndShows();
        foreach (var arrow in Arrow.arrowSet.ToArray())
            if (!arrow.hasDoneNextShoot)
                arrow.Remove();
    }

    /// <summary>Each frame: the eye turns with the other's bow.</summary>
    public void Follow(float frameSeconds)
    {
        if (!aim.IsOn || BowCamera.ins is not { } eye) return;
        eye.Transform.Rotation = aim.Follow(Vector3.Zero, eye.Transform.Rotation, frameSeconds).Turn;
    }
}
