using System.Numerics;
using Fletchwise.App.Navigation;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Vek;

namespace Fletchwise.Menus.Cameras;

/// <summary>
/// The player marks the four corners on the camera's picture, from the upper left round it: with two quick taps, or by
/// pointing at each with his light and pressing the key.
/// </summary>
internal sealed class PointMarker : Element
{
    private const double doubleClickThreshold = 0.3;
    private const float LeastArea = 100_000, MarkerUnits = 44, HintUnits = 48, HintWidth = 7;

    private static readonly string[] directions = ["TipTopLeft", "TipTopRight", "TipBottomRight", "TipBottomLeft"];

    private readonly List<Vector2> markedPoints = [];
    private readonly List<GameObject> markerObjects = [];
    private readonly GameObject?[] hintImages = new GameObject?[4];
    private readonly LineGenerator line = new() { Color = Theme.Night.Blue, LineThickness = 6, IsHitTarget = false };
    private double lastClickTime = double.NegativeInfinity;

    /// <summary>What to do next: the key of a text, and what fills its gap.</summary>
    public event Action<string, object?[]>? Instructed;

    /// <summary>Four corners are marked, and make a screen.</summary>
    public bool bComplete { get; private set; }

    /// <summary>From the upper left round the screen.</summary>
    public IReadOnlyList<Vector2> MarkedPoints => markedPoints;

    private CameraSheet Sheet => field ??= GameObject.GetAbove<CameraSheet>()
        ?? throw new InvalidOperationException("Corners are marked on the camera's picture.");

    /// <summary>The second of two quick presses marks a corner.</summary>
    public void OnPressed(Vector2 place)
    {
        var now = Clock.RealSeconds;
        if (now - lastClickTime <= doubleClickThreshold)
        {
            if (markedPoints.Count == directions.Length) return;
            MarkPoint(place);
        }
        lastClickTime = now;
    }

    /// <param name="light">in the picture, from its middle; null: the camera sees none</param>
    public void OnRecordInfrared(Vector2? light)
    {
        if (light is { } place && markedPoints.Count < directions.Length) MarkPoint(place);
    }

    public void UndoLastPoint()
    {
        if (markedPoints.Count > 0)
        {
            markedPoints.RemoveAt(markedPoints.Count - 1);
            markerObjects[^1].Destroy();
            markerObjects.RemoveAt(markerObjects.Count - 1);
        }
        bComplete = false;
        ShowState();
    }

    public void UndoAllPoints()
    {
        while (markedPoints.Count > 0) UndoLastPoint();
        ShowState();
    }

    protected override void Compose(Surround surround)
    {
        Add("Marked", RectTransform.Filling(), line);
        for (var i = 0; i < hintImages.Length; i++)
            hintImages[i] = Add($"Hint{i + 1}", new RectTransform { SizeDelta = new Vector2(HintUnits) },
                new Arc { Share = 1, Width = HintWidth, Color = Theme.Gold, IsHitTarget = false });
    }

    private void MarkPoint(Vector2 point)
    {
        if (!QuadShape.IsPointInQuad(point, Sheet.GuidePlaces()))
        {
            Log.Info("不在梯形内部！");
            Instructed?.Invoke("TipMarkerError", []);
            return;
        }

        markedPoints.Add(point);
        var place = new RectTransform { SizeDelta = new Vector2(MarkerUnits), AnchoredPosition = point };
        markerObjects.Add(Add("Marker", place, new Plate
        {
            Color = Theme.Night.Blue, Radius = MarkerUnits / 2, Frame = Color.White, FrameWidth = 5, IsHitTarget = false,
        }));
        if (markedPoints.Count == directions.Length)
        {
            bComplete = QuadShape.IsValidQuadrilateral([.. markedPoints], LeastArea, out var why);
            Log.Info(why);
            if (!bComplete)
            {
                PopupMgr.ins.ShowTipTop(Words.Of("TipQuadError"));
                UndoLastPoint();
                return;
            }
        }
        ShowState();
    }

    private void ShowState()
    {
        line.Points = CameraSheet.OnSheet([.. markedPoints.Select(Sheet.ShareOf)]);
        line.Loop = bComplete;
        var guide = Sheet.GuidePlaces();
        for (var i = 0; i < hintImages.Length; i++)
        {
            if (hintImages[i] is not { } hint) continue;
            hint.IsSwitchedOn = i == markedPoints.Count;
            // The guide begins at the lower left and goes the other way round.
            ((RectTransform)hint.Transform).AnchoredPosition = guide[guide.Length - 1 - i];
        }
        if (bComplete) Instructed?.Invoke("TipMarkComplete", []);
        else Instructed?.Invoke("TipMiddle", [Words.Of(directions[markedPoints.Count])]);
    }
}
