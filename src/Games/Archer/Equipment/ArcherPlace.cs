using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Games.Archer.Eyes;

namespace Fletchwise.Games.Archer.Equipment;

/// <summary>What a scene tells its archer.</summary>
public sealed record ArcherPlace
{
    // What hands hold is modelled for this lens.
    private const float UsualFieldOfViewDegrees = 55;

    public required float FieldOfViewDegrees { get; init; }

    /// <summary>Of what is held near the eye, so that it fills as much of the picture in any lens.</summary>
    public Vector3 SizeInHand => new(new Vector2(HalfHeight(FieldOfViewDegrees) / HalfHeight(UsualFieldOfViewDegrees)), 1);

    /// <summary>Where the archer's feet are.</summary>
    public Vector3 At { get; init; }

    /// <summary>The part of the window that the archer sees: see <see cref="Camera.Viewport"/>.</summary>
    public Vector4 Viewport { get; init; } = new(0, 0, 1, 1);

    /// <summary>Somebody else plays beside him, whose time is not to be touched.</summary>
    public bool IsShared => Viewport.Z < 1;

    /// <summary>In special builds, the player's settings choose the lens.</summary>
    public bool TakesLensOfSettings { get; init; }

    /// <summary>How many times as fast as in a hunt the bow is raised and drawn; a gun is always ready at once.</summary>
    public float RaiseSpeed { get; init; } = 1;

    /// <summary>An arrow lands where it was aimed if it reaches that far; else it falls as a thrown stone does.</summary>
    public bool ArrowsFindTheirAim { get; init; }

    /// <summary>Makes what rides with an arrow; null: the camera only stays with it</summary>
    public Func<ArrowCamera, ArrowCameraTemplate?> Follow { get; init; } = static _ => null;

    /// <summary>What arrows knock out of the ground.</summary>
    public Color Soil { get; init; } = "#A8C06A";

    /// <summary>null: as on every range</summary>
    public Color? Sleeve { get; init; }

    /// <summary>Of a bow; a gun's is always white.</summary>
    public Color CrossHair { get; init; } = Color.White;

    private static float HalfHeight(float fieldOfViewDegrees) => MathF.Tan(float.DegreesToRadians(fieldOfViewDegrees / 2));
}
