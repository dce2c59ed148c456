using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;

namespace HyperspaceGame;

/// <summary>Lets a target be clicked for points, for trials without a gun: none has it by itself.</summary>
public sealed class RecordThePoints : CanvasPart, IPointerClick
{
    private static readonly float[] limits = [22, 44, 66, 88, 110, 130, 150, 170, 190, 210];

    /// <summary>Against the size that the bands are measured in.</summary>
    public required float Scale { get; init; }

    /// <param name="place">from the middle of the target</param>
    /// <returns>0: beyond all bands, which are square</returns>
    public static int PointsAt(Vector2 place)
    {
        var far = MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y));
        for (var band = 0; band < limits.Length; band++)
            if (far <= limits[band]) return 10 - band;
        return 0;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        Log.Info("鼠标点击了");
        if (!Rect.TryToLocal(pointer.Position, camera: null, out var place)) return;
        Log.Info($"{place / Scale}");
        if (PointsAt(place / Scale) is not (> 0 and var points)) return;
        Log.Info($"得{points}分");
        GeneratingTarget.gm?.AddScore(points);
    }
}
