/*
 * Fades a stain evenly over two seconds while it slides down, about 100 units in all, then
 * destroys its object.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Fruit.Displays;

/// <summary>Juice that runs off the screen.</summary>
public sealed class StainBehaviour : Component
{
    private const float StainLifetime = 2, RunUnits = 50;

    private float lifetime;

    public required Image Stain { get; init; }

    protected override void OnFrame()
    {
        lifetime += Clock.FrameSeconds;
        if (lifetime > StainLifetime)
        {
            GameObject.Destroy();
            return;
        }

        // The age is at most the lifetime here, so alpha can't go negative; after 0.5 seconds it
        // is 0.75.
        Stain.Color = Stain.Color.WithAlpha((StainLifetime - lifetime) / StainLifetime);
        ((RectTransform)Transform).AnchoredPosition -= new System.Numerics.Vector2(0, RunUnits * Clock.FrameSeconds);
    }
}
