using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Rendering;

/// <summary>Something see-through that turns itself towards whoever looks: trails, lines, particles.</summary>
public abstract class Billboard : Component
{
    /// <summary>Adds what is seen from here to the picture.</summary>
    public abstract void Fill(QuadList quads, in Eye eye);

    protected internal override void OnCreated() => Stage.Drawn.Billboards.Add(this);

    protected internal override void OnDestroyed() => Stage.Drawn.Billboards.Remove(this);
}
