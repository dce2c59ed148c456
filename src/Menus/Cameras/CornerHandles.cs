using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using LineUI;

namespace Fletchwise.Menus.Cameras;

/// <summary>
/// The four corners that the player drags: lower left, lower right, upper right, upper left. What he did can be undone, and the
/// places are kept for the next time.
/// </summary>
internal sealed class CornerHandles : Element
{
    private const string Key = "ScreenPositioningView";
    private const float NearestSquared = 1e-10f;

    private readonly DraggablePolygonPoint[] points = new DraggablePolygonPoint[4];
    private readonly Line line = new()
    {
        Color = Theme.Night.Blue, loop = true, bDrawQuad = false, bDrawFan = true, fanColor = Theme.Night.Blue.WithAlpha(0.3f),
        IsHitTarget = false,
    };
    private readonly List<Vector2[]> oldLinePosition = []; // the newest last
    private Vector2 beginPos;
    private int chosen;

    /// <summary>From the middle of the line to its edge; as far inside the corners it is drawn.</summary>
    public float Offset { get => line.thickness; set => line.MyThickness = value; }

    /// <summary>Of the fans that mark the corners, from their tips.</summary>
    public float FanWidth { set => line.MyFanWidth = value; }

    public Vector2[] Places => Array.ConvertAll(points, static point => point.Position);

    /// <summary>Moves all of them; that can't be undone.</summary>
    public void Put(ReadOnlySpan<Vector2> places)
    {
        for (var i = 0; i < points.Length; i++) points[i].Position = places[i];
        Draw();
    }

    /// <summary>From here on changes can be undone.</summary>
    public void Begin()
    {
        oldLinePosition.Clear();
        SetLinePos();
    }

    /// <summary>Redraws the line, and remembers how it is now.</summary>
    public void SetLinePos()
    {
        oldLinePosition.Add(Places);
        Draw();
    }

    public void onManualNewPos(int index, Vector2 pos)
    {
        points[index].Position = pos;
        SetLinePos();
    }

    /// <summary>Moves the chosen corner to a place.</summary>
    public void MoveTo(Vector2 place) => onManualNewPos(chosen, place);

    public void Nudge(Vector2 way) => MoveTo(points[chosen].Position + way);

    public void onRecall()
    {
        if (oldLinePosition.Count < 2) return;
        oldLinePosition.RemoveAt(oldLinePosition.Count - 1);
        Put(oldLinePosition[^1]);
    }

    /// <summary>For the next time.</summary>
    public void SaveLocalPos()
    {
        var text = string.Join(';',
            Places.Select(static place => string.Create(CultureInfo.InvariantCulture, $"{place.X},{place.Y}")));
        Log.Info("Local UI Position: " + text);
        Stage.Store.Set(Key, text);
    }

    /// <summary>As they were the last time; what was stored amiss changes nothing.</summary>
    public void GetLocalPos()
    {
        var places = new List<Vector2>();
        foreach (var place in Stage.Store.Text(Key).Split(';'))
            if (place.Split(',') is [var x, var y] && TryRead(x, out var across) && TryRead(y, out var up))
                places.Add(new Vector2(across, up));
        if (places.Count >= points.Length) Put(places.ToArray());
    }

    protected override void Compose(Surround surround)
    {
        Add("Line", RectTransform.Filling(), line);
        for (var i = 0; i < points.Length; i++)
        {
            var point = new DraggablePolygonPoint { Index = i };
            point.OnBeginDragEvent += (_, place) => beginPos = place;
            point.OnDragEvent += (_, _) => Draw();
            point.OnEndDragEvent += (_, place) =>
            {
                if (Vector2.DistanceSquared(place, beginPos) >= NearestSquared) SetLinePos();
            };
            point.Chosen += Choose;
            points[i] = point;
            Add($"pos{i + 1}", DraggablePolygonPoint.RectOf(i), point);
        }
        Choose(0);
    }

    /// <summary>The line lies just inside the corners, so that these can be seen.</summary>
    private void Draw()
    {
        Vector2[] inwards = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)];
        line.SetLine([.. points.Select((point, i) => point.Position + inwards[i] * Offset)]);
    }

    private void Choose(int index)
    {
        chosen = index;
        foreach (var point in points) point.IsChosen = point.Index == index;
    }

    private static bool TryRead(string text, out float number)
        => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
