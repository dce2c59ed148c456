/*
 * Moves its object along a shallow arc from one point to the other, over and over, with a pause
 * after each flight.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Shoots one arrow after another along the same way.</summary>
internal sealed class ArrowShow(Vector3 from, Vector3 to) : Component
{
    private const float FlightSeconds = 0.9f, PauseSeconds = 0.7f, ArcMeters = 0.55f;

    protected override void OnFrame()
    {
        // A round lasts 1.6 seconds and the share runs up to about 1.78; above 1 the arrow rests
        // where it is.
        var share = Clock.GameSeconds % (FlightSeconds + PauseSeconds) / FlightSeconds;
        if (share > 1) return;
        var place = At((float)share);
        // Clears the trail as a flight begins, or it would stretch back from the old end.
        if (share < 0.03) Get<Trail>()?.Clear();
        Transform.Position = place;
        Transform.LookAt(At((float)share + 0.01f));
    }

    /// <summary>
    /// The rise is 0 at both ends and highest halfway: 0.55 * 0.25, about 0.14.
    /// </summary>
    private Vector3 At(float share) => Vector3.Lerp(from, to, share) + new Vector3(0, ArcMeters * share * (1 - share), 0);
}
