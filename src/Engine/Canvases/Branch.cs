namespace Fletchwise.Engine.Canvases;

/// <summary>What holds for one object of a canvas and, from there, for all below it.</summary>
internal struct Branch(CanvasWalk walk)
{
    public readonly CanvasWalk Walk = walk;

    /// <summary>Draws what comes now; null: the canvas is still to come.</summary>
    public Canvas? Head;

    public Clip? Clip;
    public float Alpha = 1;

    /// <summary>Units of the canvas for each unit here.</summary>
    public float Scale = 1;

    public bool TakesHits = true;
    public bool IsHidden;
    public int OwnLayouts;
    public bool HasGraphics;
}
