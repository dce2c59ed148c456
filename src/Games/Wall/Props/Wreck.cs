/*
 * Throws the given pieces about with simple physics of its own. OnCreated keeps how they lie when
 * whole; OnEnabled puts them back and draws a new flight for each; OnFrame moves them, lets them
 * bounce, and shrinks them to nothing after 1.7 seconds. Pieces, whole and flights share one
 * index.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Wall.Props;

/// <summary>What is left of a thing: it flies apart each time the object turns active, lies on the plain, and dwindles.</summary>
internal sealed class Wreck : Component
{
    private const float UpPerSecond = 21, OutPerSecond = 13, FallPerSecond = 34, SpinDegreesPerSecond = 620;
    private const float LyingMeters = 0.15f, Bounce = 0.32f;
    private const float WholeSeconds = 1.7f, DwindleSeconds = 0.3f;

    private (Vector3 Place, Quaternion Turn, Vector3 Size)[] whole = [];
    private (Vector3 Speed, Vector3 Axis, float Spin)[] flights = [];
    private float age;

    public required IReadOnlyList<Transform> Pieces { get; init; }

    protected override void OnCreated()
    {
        // Has to happen before the first flight, as later poses are no longer those of the whole
        // thing.
        whole = [.. Pieces.Select(static piece => (piece.LocalPosition, piece.LocalRotation, piece.LocalScale))];
        flights = new (Vector3, Vector3, float)[Pieces.Count];
    }

    protected override void OnEnabled()
    {
        age = 0;
        for (var i = 0; i < Pieces.Count; i++)
        {
            var piece = Pieces[i];
            (piece.LocalPosition, piece.LocalRotation, piece.LocalScale) = whole[i];
            var aside = Stage.Dice.InUnitSphere() with { Y = 0 };
            flights[i] = (aside * OutPerSecond + new Vector3(0, UpPerSecond * Stage.Dice.Real(0.5f, 1.1f), 0),
                Stage.Dice.InUnitSphere().Unit(), SpinDegreesPerSecond * Stage.Dice.Real(0.5f, 1));
        }
    }

    protected override void OnFrame()
    {
        // Tested before the age grows, so the frame that passes two seconds still runs and
        // switches the pieces off.
        if (age > WholeSeconds + DwindleSeconds) return;
        var seconds = Clock.FrameSeconds;
        age += seconds;
        // Stays 1 until 1.7 seconds have passed, then eases to 0 within the last 0.3.
        var size = 1 - Noise.Ease(Math.Clamp((age - WholeSeconds) / DwindleSeconds, 0, 1));
        for (var i = 0; i < Pieces.Count; i++)
        {
            var (piece, (speed, axis, spin)) = (Pieces[i], flights[i]);
            // These are copies out of the array; the last line of the loop writes them back, or
            // neither fall nor bounce would last beyond this frame.
            speed.Y -= FallPerSecond * seconds;
            var place = piece.Position + speed * seconds;
            // Lifted to the ground level first, then turned back: a fall at 20 a second becomes a
            // rise at 6.4, and sideways speed is halved.
            if (place.Y < LyingMeters)
            {
                place.Y = LyingMeters;
                (speed, spin) = (speed * new Vector3(0.5f, -Bounce, 0.5f), spin * Bounce);
            }

            piece.Position = place;
            piece.TurnAbout(axis, spin * seconds);
            // Taken from the whole size, not the present one, which would shrink again and again.
            piece.LocalScale = whole[i].Size * size;
            // What nobody sees any more would be drawn until the end of the evening.
            piece.GameObject.IsSwitchedOn = size > 0;
            flights[i] = (speed, axis, spin);
        }
    }
}
