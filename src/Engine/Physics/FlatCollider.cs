using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Physics;

/// <summary>An outline that counts only across and upwards, as scenery on a canvas does. Its depth is of no account.</summary>
public sealed class FlatCollider : Component
{
    /// <summary>In the object's own units, round the outline; null: the rectangle of the object.</summary>
    public Vector2[]? Outline { get; set; }

    private int CornerCount => Outline?.Length ?? 4;

    public bool Contains(Vector2 point)
    {
        var isInside = false;
        var a = Corner(CornerCount - 1);
        for (var i = 0; i < CornerCount; i++)
        {
            var b = Corner(i);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (point.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X))
                isInside = !isInside;
            a = b;
        }

        return isInside;
    }

    /// <summary>The height at which something that falls from a point lands on the outline; null: it falls past.</summary>
    public float? Below(Vector2 point)
    {
        float? highest = null;
        var a = Corner(CornerCount - 1);
        for (var i = 0; i < CornerCount; i++)
        {
            var b = Corner(i);
            if (a.X > point.X != b.X > point.X)
            {
                var height = a.Y + (point.X - a.X) / (b.X - a.X) * (b.Y - a.Y);
                if (height <= point.Y && !(height <= highest)) highest = height;
            }

            a = b;
        }

        return highest;
    }

    protected internal override void OnEnabled() => Stage.Space.Flat.Add(this);

    protected internal override void OnDisabled() => Stage.Space.Flat.Remove(this);

    private Vector2 Corner(int index)
    {
        if (Outline is not null) return World(Outline[index]);
        var rect = Transform is RectTransform place ? place.Rect : new Rect(-0.5f, -0.5f, 1, 1);
        var (min, max) = (rect.Min, rect.Max);
        return World(new Vector2(index is 1 or 2 ? max.X : min.X, index > 1 ? max.Y : min.Y));
    }

    private Vector2 World(Vector2 local)
    {
        var point = Transform.ToWorld(new Vector3(local, 0));
        return new Vector2(point.X, point.Y);
    }
}
