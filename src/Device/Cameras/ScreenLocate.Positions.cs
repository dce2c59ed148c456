using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Device.Linking;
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
    private readonly Vector2[] shownUVs = new Vector2[2];
    private bool isShown; // the last positions came without a camera
    private bool hasMoved; // what is shown without a camera, since that one sees a light
    private double seenSeconds = double.NegativeInfinity;

    /// <summary>A place moves only when it is so many pixels of the screen away from the last one.</summary>
    public float filterDis { get; set; } = 3;

    /// <summary>The players' lights, the first player's first.</summary>
    public InfraredSpot[] infraredSpotBuffer
        => isShown ? shownSpots : IsSinglePoint() ? infraredLocate.InfraredSpots : spotsOfTwo;

    /// <summary>The camera has seen a light just now.</summary>
    public bool SeesLight => Clock.RealSeconds - seenSeconds < SecondsOfSight;

    public Vector2 CameraLocationOffset
    {
        get => infraredLocate.CameraLocationOffset;
        set => infraredLocate.SetCameraLocationOffset(value);
    }

    public Vector2 UVOffset { get => infraredLocate.UVOffset; set => infraredLocate.SetUVOffset(value); }

    private Vector2 Screen => new(Stage.Screen.Width, Stage.Screen.Height);

    /// <summary>The mouse plays in place of the one controller that throws a light: what a real camera sees is a lamp.</summary>
    private bool IsLampOnly
        => BluetoothAim.ins is { Spare.IsLinked: true } && IsSinglePoint() && InfraredCameraHelper.Simulated is null;

    /// <summary>How far a player's light is beside the place that he aims at, as a share of the display.</summary>
    public Vector2 OffsetOf(PlayerType playerType) => IsSinglePoint() ? UVOffset : uvOffsets[(int)playerType];

    /// <summary>
    /// Positions without a camera count while it sees no light. They don't tremble, so each is taken as it is. But whoever points
    /// past the screen with a gun means its edge, and not the place where his mouse lies.
    /// </summary>
    public void Show(ReadOnlySpan<Vector2> screenUVs)
    {
        hasMoved |= !shownUVs.AsSpan(0, screenUVs.Length).SequenceEqual(screenUVs);
        screenUVs.CopyTo(shownUVs);
        if (SeesLight) return;
        if (!hasMoved)
        {
            Tell();
            return;
        }

        isShown = true;
        for (var i = 0; i < shownSpots.Length; i++)
            if (i < screenUVs.Length) shownSpots[i].Show(screenUVs[i]);
            else shownSpots[i].Reset();
        TellPositions(0);
    }

    public void SetInfraredLocateBrightnessThreshold(float value)
    {
        infraredLocate.SetBrightnessThreshold(value);
        Log.Info($"SetBrightnessThreshold:{value}");
    }

    /// <param name="value">false: two players aim</param>
    public void SetSinglePoint(bool value) => infraredLocate.SetSinglePoint(value);

    /// <summary>Until the camera sees one of two players, he aims at the middle of what is his, and not at the corner.</summary>
    public void AimAtMiddles(ScreenPointType screenPointType)
    {
        for (var i = 0; i < _targetPoints2.Length; i++)
            _targetPoints2[i] = Screen * (screenPointType == ScreenPointType.HalfScreen ? MiddleOfHalf(i == 0) : new(0.5f));
    }

    public bool IsSinglePoint() => infraredLocate.IsSinglePoint();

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

    private void TellPositions()
    {
        if (IsLampOnly) return;
        var spots = infraredLocate.InfraredSpots;
        if ((spots[0].Location ?? spots[1].Location) is not null)
        {
            if (isShown) hasMoved = false;
            (isShown, seenSeconds) = (false, Clock.RealSeconds);
        }

        if (!isShown) TellPositions(filterDis);
    }

    private void TellPositions(float filter)
    {
        var spots = infraredSpotBuffer;
        if (IsSinglePoint())
        {
            if (spots[0] is not { ScreenUV: { } place, CameraLocation: { } pixel }) return;
            Move(ref targetPos, (place - UVOffset) * Screen, filter);
            targetCameraLocation = GetOffsetCameraLocation(pixel);
            Tell();
            return;
        }

        for (var i = 0; i < spots.Length; i++)
        {
            if (spots[i] is not { ScreenUV: { } place, CameraLocation: { } pixel }) continue;
            Move(ref _targetPoints2[i], (place - uvOffsets[i]) * Screen, filter);
            _targetCameraLocationPoints2[i] = pixel - cameraLocationOffsets[i];
        }

        Tell();
    }

    private void Tell()
    {
        if (IsSinglePoint()) InfraredCameraHelper.InvokeOnPositionUpdate(targetPos, targetCameraLocation);
        else InfraredCameraHelper.InvokeOnPositionUpdate2(_targetPoints2, _targetCameraLocationPoints2);
    }

    private static void Move(ref Vector2 place, Vector2 to, float filter)
    {
        if (Vector2.Distance(place, to) >= filter) place = to;
    }
}
