using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>A ring in the field, there where the next arrow will pass: a bow alone shows too little on a television.</summary>
[Order(100)] // the aim has moved by then
public sealed class AimMark : Billboard
{
    private const float Meters = 55, UsualSpeed = 38.7f, SizeMeters = 1.5f;

    private static readonly Color dot = new(1, 0.77f, 0.18f, 0.95f);

    public required Transform CrossHair { get; init; }

    public required Bow Bow { get; init; }

    public required Color Color { get; init; }

    public override void Fill(QuadList quads, in Eye eye)
    {
        if (!Bow.GameObject.IsActive) return;
        quads.Add(eye, Transform.Position, SizeMeters, 0, QuadShape.Ring, (Tint)Color);
        quads.Add(eye, Transform.Position, SizeMeters / 7, 0, QuadShape.Puff, (Tint)dot);
    }

    protected override void OnAfterFrame()
    {
        var globals = GameModule.GetInstance();
        var speed = Bow.LastSpeed > 0 ? Bow.LastSpeed : UsualSpeed * globals.GetData("speedTimes");
        if (speed <= 0) return;
        var velocity = ArrowFlight.Launch(CrossHair.Rotation, speed);
        Transform.Position = ArrowFlight.At(Bow.shootPoint.Position, velocity, globals.GetData("g"), Meters / speed);
    }
}
