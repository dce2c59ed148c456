using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.App.Playing;

/// <summary>What a game offers to whoever leads a new player through his first shots.</summary>
public interface IGuidedGame
{
    /// <summary>A shot has come to its end.</summary>
    event Action<float>? onHitTargetEvent;

    /// <summary>The button of the easiest distance; null: the player is not choosing</summary>
    RectTransform? EasiestDistance { get; }

    /// <summary>The button that centres the aim, for those whose controller has no key; null: there is none</summary>
    RectTransform? CentringButton { get; }

    /// <summary>The rings on the screen, in pixels; null: they can't be seen</summary>
    (Vector2 Centre, float Radius)? Rings { get; }

    /// <summary>Where the aim is on the screen, in pixels; null: nothing shows it</summary>
    Vector2? Aim { get; }
}
