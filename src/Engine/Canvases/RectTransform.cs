using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Canvases;

/// <summary>
/// The place of a rectangle: anchors are shares of the parent's rectangle, the rest is added to them.
/// Setting anchors or pivot leaves the other numbers as they are, so the rectangle may jump.
/// </summary>
public sealed class RectTransform : Transform
{
    private Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), sizeDelta = new(100);

    /// <summary>Covers its parent, but for a margin.</summary>
    public static RectTransform Filling(Edges margin = default) => new()
    {
        AnchorMin = Vector2.Zero,
        AnchorMax = Vector2.One,
        OffsetMin = new Vector2(margin.Left, margin.Bottom),
        OffsetMax = new Vector2(-margin.Right, -margin.Top),
    };

    /// <summary>
    /// Stands at a point of its parent with the same point of its own: a corner in a corner, the middle in the middle.
    /// </summary>
    public static RectTransform Standing(Alignment at, float width, float height, float x = 0, float y = 0)
    {
        var point = new Vector2(at.Across(), at.Upright());
        return new RectTransform
        {
            AnchorMin = point,
            AnchorMax = point,
            Pivot = point,
            AnchoredPosition = new(x, y),
            SizeDelta = new(width, height),
        };
    }

    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }

    /// <summary>The point of the rectangle that its position speaks of, and that it turns and grows about.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }

    /// <summary>How much larger it is than the stretch between its anchors.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => StoredPosition.XY();
        set
        {
            if (value != StoredPosition.XY()) StoredPosition = new Vector3(value, StoredPosition.Z);
        }
    }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            SizeDelta -= change;
            AnchoredPosition += change * (Vector2.One - pivot);
        }
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            SizeDelta += change;
            AnchoredPosition += change * pivot;
        }
    }

    public Vector2 Size => anchorMin == anchorMax ? sizeDelta : (anchorMax - anchorMin) * ParentSize + sizeDelta;

    public float Width => Size.X;

    public float Height => Size.Y;

    /// <summary>In its own units, with the pivot at (0, 0).</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    private Vector2 ParentSize => Parent is RectTransform parent ? parent.Size : Vector2.Zero;

    /// <summary>Gives it a size, whatever its anchors.</summary>
    public void Resize(Vector2 size) => SizeDelta = size - (anchorMax - anchorMin) * ParentSize;

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (min, max) = (Rect.Min, Rect.Max);
        corners[0] = ToWorld(new Vector3(min, 0));
        corners[1] = ToWorld(new Vector3(min.X, max.Y, 0));
        corners[2] = ToWorld(new Vector3(max, 0));
        corners[3] = ToWorld(new Vector3(max.X, min.Y, 0));
    }

    /// <summary>The upright box round it, as another transform sees it.</summary>
    public Bounds BoundsIn(Transform other)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        GetWorldCorners(corners);
        var bounds = Bounds.Empty;
        foreach (var corner in corners) bounds = bounds.With(other.ToLocal(corner));
        return bounds;
    }

    /// <param name="camera">null: the rectangle lies on an overlay canvas</param>
    /// <returns>false: looked at from the edge, or of no size, it has no such point</returns>
    public bool TryToLocal(Vector2 screen, Camera? camera, out Vector2 local)
        => TryToLocal(
            camera?.RayThrough(screen) ?? new Ray(new Vector3(screen, 0), Vector3.UnitZ), onlyAhead: camera is not null,
            out local);

    public bool Contains(Vector2 screen, Camera? camera = null)
        => TryToLocal(screen, camera, out var local) && Rect.Contains(local);

    public override void TakeLocalPose(Transform other)
    {
        if (other is RectTransform rect)
            (anchorMin, anchorMax, pivot, sizeDelta) = (rect.anchorMin, rect.anchorMax, rect.pivot, rect.sizeDelta);
        base.TakeLocalPose(other);
    }

    protected override Vector3 PlaceInParent(Vector3 stored) => stored + AnchorPoint;

    protected override Vector3 FromPlaceInParent(Vector3 place) => place - AnchorPoint;

    /// <summary>Where the pivot lies in the parent's units while the anchored position is 0.</summary>
    private Vector3 AnchorPoint
    {
        get
        {
            if (Parent is not RectTransform parent) return Vector3.Zero;
            var rect = parent.Rect;
            return new Vector3(rect.Min + rect.Size * (anchorMin + (anchorMax - anchorMin) * pivot), 0);
        }
    }

    private bool TryToLocal(Ray ray, bool onlyAhead, out Vector2 local)
    {
        local = default;
        var world = World;
        var right = new Vector3(world.M11, world.M12, world.M13);
        var up = new Vector3(world.M21, world.M22, world.M23);
        var way = world.Translation - ray.Origin;

        // Cramer's rule for: ray = place + local.X * right + local.Y * up.
        var normal = Vector3.Cross(right, up);
        var slope = Vector3.Dot(ray.Direction, normal);
        if (MathF.Abs(slope) < 1e-9f || (onlyAhead && Vector3.Dot(way, normal) / slope < 0)) return false;

        var across = Vector3.Cross(way, ray.Direction);
        local = new Vector2(Vector3.Dot(across, up), -Vector3.Dot(across, right)) / slope;
        return true;
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value) return;
        field = value;
        Touch();
    }
}
