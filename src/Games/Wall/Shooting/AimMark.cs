using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>A ring on whatever the next arrow will hit: a bow alone shows too little on a television.</summary>
[Order(100)] // the aim has moved by then
public sealed class AimMark : Billboard
{
    // The flight is looked at in straight pieces.
    private const float PieceMeters = 25;

    private const int Pieces = 4;
    private const float UsualSpeed = 38.7f, SizePerMeter = 0.031f;

    // What it lies on would cut through it: far away on the sand, half of it would be buried.
    private const float ShareOfWay = 0.4f;

    private const int Hittable = ~0 << GameLayers.Plane;

    private static readonly Tint dot = "#FFC42EF2", rim = "#3A1C10E0";

    public required Transform CrossHair { get; init; }

    public required Bow Bow { get; init; }

    public required Color Color { get; init; }

    public override void Fill(QuadList quads, in Eye eye)
    {
        if (!Bow.GameObject.IsActive) return;
        var place = Vector3.Lerp(eye.Position, Transform.Position, ShareOfWay);
        var size = Vector3.Distance(eye.Position, place) * SizePerMeter;
        // Dark along both edges: the sand is as bright as itself, and of the second player's colour.
        quads.Add(eye, place, size * 1.09f, 0, QuadShape.Ring, rim);
        quads.Add(eye, place, size * 0.91f, 0, QuadShape.Ring, rim);
        quads.Add(eye, place, size, 0, QuadShape.Ring, (Tint)Color);
        quads.Add(eye, place, size / 6, 0, QuadShape.Drop, rim);
        quads.Add(eye, place, size / 9, 0, QuadShape.Drop, dot);
    }

    protected override void OnAfterFrame()
    {
        var globals = GameModule.GetInstance();
        var speed = Bow.LastSpeed > 0 ? Bow.LastSpeed : UsualSpeed * globals.GetData("speedTimes");
        if (speed <= 0) return;
        var (start, velocity) = (Bow.shootPoint.Position, ArrowFlight.Launch(CrossHair.Rotation, speed));
        var place = start;
        for (var piece = 1; piece <= Pieces; piece++)
        {
            var next = ArrowFlight.At(start, velocity, globals.GetData("g"), piece * PieceMeters / speed);
            var hit = Stage.Space.Cast(new Ray(place, next - place), Vector3.Distance(place, next), Hittable);
            place = hit?.Point ?? next;
            if (hit is not null) break;
        }

        Transform.Position = place;
    }
}
