using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Cameras;

/// <summary>What players and games set at the camera: how many it looks for, what is straight ahead, and the crosshair.</summary>
public sealed class InfraredDemo : Component
{
    private const string CrosshairKey = "ic_crosshairValue";

    private static readonly Slot<InfraredDemo?> sole = new(static () => null);

    private int? crosshair; // null: it was not asked for yet

    /// <summary>null: no game runs</summary>
    public static InfraredDemo? ins { get => sole.Value; private set => sole.Value = value; }

    public static InfraredCameraHelper infraredCameraHelper => InfraredCameraHelper.GetInstance();

    /// <summary>How hard the duck hunt is, from 1 on.</summary>
    public StoredNumber duckHunterLevel { get; } = new("test_duckHunterLevelValue", 1);

    /// <summary>1: the player wants to see a crosshair.</summary>
    public int getCrosshairValue() => crosshair ??= Stage.Store.Whole(CrosshairKey, 1);

    public void setCrosshairValue(bool show)
    {
        crosshair = show ? 1 : 0;
        Stage.Store.Set(CrosshairKey, crosshair.Value);
        Stage.Store.Flush();
    }

    public bool bInitCrosshairShow() => UserSettings.ins.openCrossHair && getCrosshairValue() == 1;

    /// <param name="single">false: it looks for the lights of two players</param>
    public void SetSinglePoint(bool single, ScreenPointType screenPointType)
    {
        infraredCameraHelper.SeesTwo = !single;
        infraredCameraHelper.ResetCentres();
        Log.Info($"SetSinglePoint:{single}, {screenPointType}");
    }

    /// <summary>Where a player points now is straight ahead.</summary>
    public void SetAdjustPointsOffset(PlayerType playerType) => infraredCameraHelper.Centre((int)playerType);

    /// <param name="player">0 or 1; counts while the camera looks for two</param>
    public void SetAdjustPointsOffset_full(int player)
    {
        if (infraredCameraHelper.SeesTwo) infraredCameraHelper.Centre(player);
    }

    public void OnClick_SetAdjustPointsOffset_full()
    {
        infraredCameraHelper.Centre(0);
        if (infraredCameraHelper.SeesTwo) infraredCameraHelper.Centre(1);
    }

    protected override void OnCreated() => ins = this;
}
