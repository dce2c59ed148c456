using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Vision.Geometry;
using LuInfraredLocate.Vek;

namespace Fletchwise.Device.Cameras;

/// <summary>
/// The display's corners, as shares of the camera's picture: lower left, lower right, upper left, upper right. They are kept for
/// the next start.
/// </summary>
public sealed partial class ScreenLocate
{
    private const string CornersKey = "ScreenLocateVectorList";

    private static readonly Slot<List<Vector2>> corners = new(static () => []);

    public enum Mode { InfraredLocate, ScreenMap, ScreenLocateManual }

    public enum ScreenIdentificationTag { Manual, SemiAuto, Auto }

    /// <summary>Empty: nobody knows where the display is.</summary>
    public static List<Vector2> quadVectorList { get => corners.Value; set => corners.Value = value; }

    public Mode mode { get; private set; } = Mode.InfraredLocate;

    public QuadrilateralInCamera? CurrentScreenQuad => Map.QuadInCamera;

    /// <summary>How far a line of the search may lie beside what the player marked.</summary>
    public float ReDoLocateCalibrationRatio => 0.3f * ReDoLocateCalibrationThreshold + 0.02f;

    /// <summary>The same as a share, from 0 to 1: even 0 leaves it a little room.</summary>
    public float ReDoLocateCalibrationThreshold { get; private set; } = 0.35f;

    /// <returns>false: none are stored that make a display</returns>
    public static bool GetScreenLocateVectorList()
    {
        var text = Stage.Current.Store.Text(CornersKey);
        Stage.Current.Log.Info($"GetScreenLocateVectorList:{text}");
        if (Read(text) is not { } stored) return false;
        quadVectorList = Main is { } camera ? Reshaped(stored, camera.usualSize, camera.getUVCCameraInfoSize) : stored;
        return true;
    }

    public static void SaveScreenLocateVectorList()
    {
        // Whoever leaves in the middle of a search finds the camera at its usual size again.
        var list = Main is { } camera ? Reshaped(quadVectorList, camera.getUVCCameraInfoSize, camera.usualSize) : quadVectorList;
        var text = string.Join(';',
            list.Select(corner => string.Create(CultureInfo.InvariantCulture, $"{corner.X:G7},{corner.Y:G7}")));
        Stage.Current.Store.Set(CornersKey, text);
        Stage.Current.Store.Save();
        Stage.Current.Log.Info($"SaveScreenLocateVectorList:  {text}");
    }

    public void UpdateQuadVectorList()
    {
        quadVectorList = CurrentScreenQuad is { } quad ? SharesOf(quad) : [];
        SaveScreenLocateVectorList();
    }

    /// <summary>From now on the display is where the points are, which stand in the order of the list.</summary>
    public void QuadVectorListToScreenQuad(List<Vector2> points)
    {
        if (points.Count == 4) ScreenIdentification.SetScreenQuad(InPixels(points));
        ToMode(Mode.InfraredLocate);
    }

    /// <summary>The player marks the corners himself.</summary>
    /// <returns>the camera's picture, bright enough for him; null: nothing can be seen</returns>
    public Texture? EnterScreenLocateManual()
    {
        mode = Mode.ScreenLocateManual;
        return mUVCTexture?.vekAutoLight();
    }

    /// <param name="points">round the display from its lower left corner on; null: he gave up</param>
    public void QuitScreenLocateManual(List<Vector2>? points)
    {
        if (points is [var lowerLeft, var lowerRight, var upperRight, var upperLeft])
        {
            ScreenIdentification.QuadManual = InPixels([lowerLeft, lowerRight, upperLeft, upperRight]);
            Log.Info($"[ScreenLocate] 记录手动数据: {ScreenIdentification.QuadManual}");
        }

        ToMode(Mode.InfraredLocate);
    }

    /// <summary>The search found the display; null: it didn't.</summary>
    public void ShowScreen(QuadrilateralInCamera? screen)
    {
        if (screen is null)
        {
            Log.Info("识别屏幕失败");
            return;
        }

        Log.Info("已识别到屏幕");
        quadVectorList = SharesOf(screen);
        KeepCorners(quadVectorList);
    }

    /// <summary>Another of the last search's results counts.</summary>
    /// <returns>false: there is no such one</returns>
    public bool SelectScreenAfterLocate(ScreenIdentificationTag tag) => ScreenIdentification.SelectScreenAfterLocate(tag);

    public QuadrilateralInCamera? LastQuadState(ScreenIdentificationTag tag) => tag switch
    {
        ScreenIdentificationTag.Manual => ScreenIdentification.QuadManual,
        ScreenIdentificationTag.SemiAuto => ScreenIdentification.QuadSemiAuto,
        ScreenIdentificationTag.Auto => ScreenIdentification.QuadAuto,
        _ => null,
    };

    /// <summary>For each side: the search has found it itself.</summary>
    public bool[] LastQuadSemiAutoState() => ScreenIdentification.LastQuadSemiAutoState;

    public void ResetScreenIdentification() => Map.Active = false;

    public bool IsScreenLocateManualDoing() => mode == Mode.ScreenLocateManual;

    public bool IsScreenLoateOK() => Map.Active;

    /// <param name="threshold">from 0, strict, to 1</param>
    public void SetReDoLocateCalibrationRatio(float threshold) => ReDoLocateCalibrationThreshold = threshold;

    public void ToMode(Mode mode)
    {
        if (mode == this.mode) return;
        if (mode == Mode.ScreenMap && !Map.Active)
        {
            Log.Info("先定位屏幕");
            return;
        }

        this.mode = mode;
        SetScreen(mode == Mode.ScreenMap ? Color.Black : (Color?)null);
    }

    public string PrintVector2List(List<Vector2> list)
    {
        if (!Map.Active) return "[]";
        return list is [var a, var b, var c, var d]
            ? $"左下{Of(a)},右下{Of(b)},左上{Of(c)},右上{Of(d)}"
            : "count != 4 error";

        static string Of(Vector2 corner) => string.Create(CultureInfo.InvariantCulture, $"({corner.X:0.00}, {corner.Y:0.00})");
    }

    /// <summary>null: it has letters or holes, too few corners, or crossed ones</summary>
    private static List<Vector2>? Read(string text)
    {
        var points = new List<Vector2>();
        foreach (var point in text.Split(';'))
        {
            if (point.Split(',') is not [var x, var y, ..] || Number(x) is not { } left || Number(y) is not { } up) return null;
            points.Add(new Vector2(left, up));
        }

        return points is [var a, var b, var c, var d] && new Corners(a, b, c, d).AreOrdered ? points : null;
    }

    private static float? Number(string text)
        => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? number : null;

    /// <summary>A wide picture shows more of the room at its sides: the same corners are other shares of it.</summary>
    private static List<Vector2> Reshaped(List<Vector2> shares, Vector2 from, Vector2 to)
    {
        if (shares.Count != 4 || from.X * to.Y == to.X * from.Y) return shares;
        var quad = new QuadrilateralInCamera(shares.Select(share => share * from), from);
        quad.ReSize(to.LuVector(), ScreenMap.ViewAspectRatioSetting);
        return quad.GetVertexNormalizedList();
    }

    private QuadrilateralInCamera InPixels(IEnumerable<Vector2> shares)
        => new(shares.Select(share => share * getUVCCameraInfoSize), getUVCCameraInfoSize);

    /// <summary>The corners moved with the size of the pictures.</summary>
    private void KeepCorners()
    {
        if (CurrentScreenQuad is { } quad) KeepCorners(quadVectorList = SharesOf(quad));
    }

    /// <summary>Of the camera's present pictures: a search that was given up leaves the corners of smaller ones.</summary>
    private List<Vector2> SharesOf(QuadrilateralInCamera quad)
        => Reshaped(quad.GetVertexNormalizedList(), quad.CameraSize.EngineVector(), getUVCCameraInfoSize);

    private void KeepCorners(List<Vector2> list)
    {
        if (list.Exists(corner => float.IsNaN(corner.X) || float.IsNaN(corner.Y)))
        {
            Log.Error($"[ScreenLocate] 存在NaN值，重新校准:{PrintVector2List(list)}");
            return;
        }

        SaveScreenLocateVectorList();
        InfraredCameraHelper.InvokeOnUVCPosUpdate(list);
    }
}
