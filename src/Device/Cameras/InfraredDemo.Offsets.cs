using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Scenes;
using LuInfraredLocate.Vek;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// How far a player's light is off what he aims at. He points at the middle of what is his, and that difference is kept: one for
/// who plays alone, and for two players one for halves of the display and one for all of it.
/// </summary>
public sealed partial class InfraredDemo
{
    private const string CameraLocation = "CameraLocation", ScreenUV = "ScreenUV";

    private readonly AimOffset alone = new("");
    private readonly AimOffset[] onHalves = [new("1P"), new("2P")], onAll = [new("1P_full"), new("2P_full")];

    /// <summary>Whoever plays alone has pointed at the middle.</summary>
    public event Action? Centred;

    /// <summary>Where a player points now is the middle: of the display, or of his half while two play.</summary>
    public void SetAdjustPointsOffset(PlayerType playerType)
    {
        if (SpotOf(playerType) is not var (pixel, place)) return;
        var camera = infraredCameraHelper;
        if (!camera.IsSinglePoint())
        {
            var isLeft = playerType == PlayerType.FirstPlayer;
            Keep(onHalves, playerType,
                camera.GetCenterOffset(pixel, isLeft, CameraLocation), camera.GetCenterOffset(place, isLeft, ScreenUV));
        }
        else if (playerType == PlayerType.FirstPlayer)
        {
            alone.Set(camera.GetCenterOffset(pixel, CameraLocation), camera.GetCenterOffset(place, ScreenUV));
            Centred.Tell();
        }
    }

    public void OnClick_SetAdjustPointsOffset()
    {
        SetAdjustPointsOffset(PlayerType.FirstPlayer);
        if (!infraredCameraHelper.IsSinglePoint()) SetAdjustPointsOffset(PlayerType.SecondPlayer);
    }

    /// <summary>The same for two players who both aim at all of the display.</summary>
    public void SetAdjustPointsOffset_full(PlayerType playerType)
    {
        var camera = infraredCameraHelper;
        if (camera.IsSinglePoint() || SpotOf(playerType) is not var (pixel, place)) return;
        Keep(onAll, playerType, camera.GetCenterOffset(pixel, CameraLocation), camera.GetCenterOffset(place, ScreenUV));
    }

    public void OnClick_SetAdjustPointsOffset_full()
    {
        if (infraredCameraHelper.IsSinglePoint())
        {
            SetAdjustPointsOffset(PlayerType.FirstPlayer);
            return;
        }

        SetAdjustPointsOffset_full(PlayerType.FirstPlayer);
        SetAdjustPointsOffset_full(PlayerType.SecondPlayer);
    }

    /// <summary>What was kept for whoever plays alone counts again.</summary>
    public void InitCenterOffset()
    {
        infraredCameraHelper.SetCenterOffset(alone.Pixels, CameraLocation);
        infraredCameraHelper.SetCenterOffset(alone.Share, ScreenUV);
    }

    public void InitCenterOffsets(PlayerType playerType, ScreenPointType screenPointType)
    {
        if (infraredCameraHelper.IsSinglePoint())
        {
            InitCenterOffset();
            return;
        }

        var offset = (screenPointType == ScreenPointType.HalfScreen ? onHalves : onAll)[(int)playerType];
        infraredCameraHelper.SetCenterOffsets(playerType, offset.Pixels, CameraLocation);
        infraredCameraHelper.SetCenterOffsets(playerType, offset.Share, ScreenUV);
    }

    public void RevokeCenterOffset() => infraredCameraHelper.RevokeCenterOffset();

    public void RevokeCenterOffsets() => infraredCameraHelper.RevokeCenterOffsets();

    /// <summary>Nothing is off, until what was kept counts again.</summary>
    public void ResetCenterOffset() => infraredCameraHelper.ResetCenterOffset();

    public void ResetCenterOffsets() => infraredCameraHelper.ResetCenterOffsets();

    /// <summary>The display has new corners: what made up for those of before would spoil them, also at the next start.</summary>
    public void ForgetCentres()
    {
        foreach (var offset in (ReadOnlySpan<AimOffset>)[alone, .. onHalves, .. onAll]) offset.Set(Vector2.Zero, Vector2.Zero);
        InitCenterOffsets(PlayerType.FirstPlayer, aimedAt);
        InitCenterOffsets(PlayerType.SecondPlayer, aimedAt);
    }

    private static void Keep(AimOffset[] offsets, PlayerType playerType, Vector2 pixels, Vector2 share)
    {
        offsets[(int)playerType].Set(pixels, share);
        infraredCameraHelper.SetCenterOffsets(playerType, pixels, CameraLocation);
        infraredCameraHelper.SetCenterOffsets(playerType, share, ScreenUV);
    }

    /// <summary>Where a player's light is, in the picture and on the display; null: it is not seen</summary>
    private static (Vector2 Pixel, Vector2 Place)? SpotOf(PlayerType playerType)
        => infraredCameraHelper.getScreenLocate()?.infraredSpotBuffer[(int)playerType]
            is InfraredSpot { CameraLocation: { } pixel, ScreenUV: { } place } ? (pixel, place) : null;

    /// <summary>One player's difference, in pixels of the picture and as a share of the display.</summary>
    private sealed class AimOffset(string player)
    {
        private readonly ParamVector2Value pixels = new($"ic_cameraLocation{player}"), share = new($"ic_screenUV{player}");

        public Vector2 Pixels => pixels.Get();
        public Vector2 Share => share.Get();

        public void Set(Vector2 pixels, Vector2 share)
        {
            this.pixels.Set(pixels);
            this.share.Set(share);
        }
    }
}
