namespace Fletchwise.Engine.Rendering;

/// <summary>Small shapes that the graphics card draws without a texture.</summary>
public enum QuadShape
{
    /// <summary>A soft round cloud.</summary>
    Puff,
    Feather,

    /// <summary>Soft along both edges.</summary>
    Ribbon,

    /// <summary>Full colour up to the edges.</summary>
    Plain,

    /// <summary>A thin circle.</summary>
    Ring,

    /// <summary>Round and wet, with a light on it.</summary>
    Drop,

    /// <summary>A thick cloud with a light and a dark side, which melts away from its edge.</summary>
    Billow,
}
