using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using LuInfraredLocate.Vek;

namespace Fletchwise.Device.Cameras;

/// <summary>Where the players point, and how far each of them is off what he aims at.</summary>
public sealed partial class ScreenLocate
{
    private const string CameraLocation = "CameraLocation";
    private const double SecondsOfSight = 0.3; // slow cameras send some pictures in it

    private readonly InfraredSpot[] shownSpots; // of controllers that need no camera
    private readonly Vector2[] _targetPoints2 = new Vector2[2], _targetCameraLocationPoints2 = new Vector2[2];
    private Vector2 targetPos, targetCameraLocation;
    private Vector2 oldCameraLocationOffset, oldUVOffset;
    private Vector2[] cameraLocationOffsets = new Vector2[2], uvOffsets = new Vector2[2];
    private readonly Vector2[] oldCameraLocationOffsets = new Vector2[2], oldUVOffsets = new Vector2[2];
    private readonly InfraredSpot[] spots = new InfraredSpot[2]; // of both players, as they were last asked for
    private readonly bool[] isShown = new bool[2]; // his last place came without a camera
    private readonly double[] seenSeconds = [double.NegativeInfinity, double.NegativeInfinity];
    private bool isForOne = true;

    /// <summary>A place moves only when it is so many pixels of the screen away from the last one.</summary>
    public float filterDis { get; set; } = 3;

    /// <summary>The players' lights, the first player's first.</summary>
    public InfraredSpot[] infraredSpotBuffer
    {
        get
        {
            var seen = SeenSpots;
            for (var i = 0; i < spots.Length; i++) spots[i] = isShown[i] ? shownSpots[i] : seen[i];
            return spots;
        }
    }

    /// <summary>The camera has seen a light just now.</summary>
    public bool SeesLight => Sees(PlayerType.FirstPlayer) || Sees(PlayerType.SecondPlayer);

    public Vector2 CameraLocationOffset
    {
        get => infraredLocate.CameraLocationOffset;
        set => infraredLocate.SetCameraLocationOffset(value);
    }

    public Vector2 UVOffset { get => infraredLocate.UVOffset; set => infraredLocate.SetUVOffset(value); }

    // The larger light is the second player's, unless only the first one throws any.
    private InfraredSpot[] SeenSpots => WhoAims.Now.Lights >= Lights.Second ? spotsOfTwo : infraredLocate.InfraredSpots;

    private Vector2 Screen => new(Stage.Screen.Width, Stage.Screen.Height);

    /// <summary>How far a player's light is beside the place that he aims at, as a share of the display.</summary>
    public Vector2 OffsetOf(PlayerType playerType) => IsSinglePoint() ? UVOffset : uvOffsets[(int)playerType];

    public bool Sees(PlayerType playerType) => Clock.RealSeconds - seenSeconds[(int)playerType] < SecondsOfSight;

    /// <summary>Known without a camera, the first player's first. These places don't tremble: each is taken as it is.</summary>
    public void Show(ReadOnlySpan<Vector2> screenUVs)
    {
        if (screenUVs.IsEmpty || IsSinglePoint() && Sees(PlayerType.FirstPlayer)) return;
        for (var i = 0; i < shownSpots.Length; i++)
        {
            if (Sees((PlayerType)i)) continue;
            isShown[i] = true;
            if (i < screenUVs.Length) shownSpots[i].Show(screenUVs[i]);
            else shownSpots[i].Reset();
        }

        TellPositions();
    }

    public void SetInfraredLocateBrightnessThreshold(float value)
    {
        infraredLocate.SetBrightnessThreshold(value);
        Log.Info($"SetBrightnessThreshold:{value}");
    }

    /// <param name="value">false: two players aim</param>
    public void SetSinglePoint(bool value) => isForOne = value;

    /// <summary>Until the camera sees one of two players, he aims at the middle of what is his, and not at the corner.</summary>
    public void AimAtMiddles(ScreenPointType screenPointType)
    {
        for (var i = 0; i < _targetPoints2.Length; i++)
            _targetPoints2[i] = Screen * (screenPointType == ScreenPointType.HalfScreen ? MiddleOfHalf(i == 0) : new(0.5f));
    }

    public bool IsSinglePoint() => isForOne;

    /// <param name="type">"CameraLocation": in pixels of the picture; else as a share of the display</param>
    public Vector2 SetPointsOffset(Vector2 inputPointOffset, string type) => type == CameraLocation
        ? CameraLocationOffset = oldCameraLocationOffset = inputPointOffset
        : UVOffset = oldUVOffset = inputPointOffset;

    /// <summary>Back to what was set last.</summary>
    public void RevokePointsOffest() => (CameraLocationOffset, UVOffset) = (oldCameraLocationOffset, oldUVOffset);

    public void ResetPointsOffest() => infraredLocate.ResetCenterOffset();

    /// <summary>Where a player points now becomes the middle of the display.</summary>
    public Vector2 AdjustPointsOffset(Vector2 inputPoint, string type) => infraredLocate.GetCenterOffset(inputPoint, type);

    /// <summary>How far a player points beside the middle of his half of the display.</summary>
    public Vector2 AdjustPointsOffset(Vector2 inputPoint, string type, bool isLeftScreen)
    {
        var middle = MiddleOfHalf(isLeftScreen);
        return inputPoint - (type == CameraLocation ? Map.TransformToCamera(middle * Map.UVSize) : middle);
    }

    public Vector2 GetOffsetCameraLocation(Vector2 cameraLocatoin) => cameraLocatoin - CameraLocationOffset;

    /// <returns>those of both players</returns>
    public Vector2[] SetPointsOffsets(PlayerType playerType, Vector2 inputPointOffset, string type)
    {
        var player = playerType == PlayerType.FirstPlayer ? 0 : 1;
        var (current, old) = type == CameraLocation
            ? (cameraLocationOffsets, oldCameraLocationOffsets) : (uvOffsets, oldUVOffsets);
        current[player] = old[player] = inputPointOffset;
        return current;
    }

    public void RevokePointsOffests()
    {
        oldCameraLocationOffsets.CopyTo(cameraLocationOffsets, 0);
        oldUVOffsets.CopyTo(uvOffsets, 0);
    }

    /// <summary>
    /// Takes back the first player's offset in pixels and the second one's as a share. The others stay until each is calibrated.
    /// </summary>
    public void ResetPointsOffests()
    {
        SetPointsOffsets(PlayerType.FirstPlayer, Vector2.Zero, CameraLocation);
        SetPointsOffsets(PlayerType.SecondPlayer, Vector2.Zero, "ScreenUV");
    }

    private static Vector2 MiddleOfHalf(bool isLeft) => new(isLeft ? 0.25f : 0.75f, 0.5f);

    /// <summary>A new picture has come.</summary>
    private void TellLights()
    {
        var lights = WhoAims.Now.Lights;
        if (lights == Lights.None) return;
        var seen = SeenSpots;
        for (var i = 0; i < seen.Length; i++)
            if ((lights & (Lights)(i + 1)) != 0 && seen[i].Location is not null)
                (isShown[i], seenSeconds[i]) = (false, Clock.RealSeconds);
        if (!IsSinglePoint() || !isShown[0]) TellPositions();
    }

    private void TellPositions()
    {
        var spots = infraredSpotBuffer;
        if (IsSinglePoint())
        {
            if (spots[0] is not { ScreenUV: { } place, CameraLocation: { } pixel }) return;
            Move(ref targetPos, (place - UVOffset) * Screen, isShown[0] ? 0 : filterDis);
            targetCameraLocation = GetOffsetCameraLocation(pixel);
            InfraredCameraHelper.InvokeOnPositionUpdate(targetPos, targetCameraLocation);
            return;
        }

        for (var i = 0; i < spots.Length; i++)
        {
            if (spots[i] is not { ScreenUV: { } place, CameraLocation: { } pixel }) continue;
            Move(ref _targetPoints2[i], (place - uvOffsets[i]) * Screen, isShown[i] ? 0 : filterDis);
            _targetCameraLocationPoints2[i] = pixel - cameraLocationOffsets[i];
        }

        InfraredCameraHelper.InvokeOnPositionUpdate2(_targetPoints2, _targetCameraLocationPoints2);
    }

    private static void Move(ref Vector2 place, Vector2 to, float filter)
    {
        if (Vector2.Distance(place, to) >= filter) place = to;
    }
}
