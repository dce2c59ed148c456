/*
 * Moves its object to a place on the head of the wolf above it after each frame, and puts out the
 * Glint once that wolf is dead.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Keeps a shine where the eye is, for as long as the wolf lives.</summary>
internal sealed class WolfEye : Component
{
    [NotCopied] private Wolf? wolf;
    [NotCopied] private CreatureRenderer? body;

    public Vector3 Place { get; init; }

    protected override void OnStarted()
    {
        wolf = GameObject.GetAbove<Wolf>();
        // Without a wolf this is null too, and OnAfterFrame then does nothing.
        body = wolf?.GameObject.GetBelow<CreatureRenderer>();
    }

    protected override void OnAfterFrame()
    {
        if (wolf is null || body is null) return;
        if (wolf.IsDead && Get<Glint>() is { } shine) shine.Enabled = false;
        Transform.Position = body.Find("head", Place);
    }
}
