namespace HyperspaceGame;

/// <summary>How the targets of an order move.</summary>
public enum MoveType
{
    Stay,
    LeftToRight,
    RightToLeft,

    /// <summary>Towards each other and past, across.</summary>
    RelativeHor,

    /// <summary>Towards each other and past, up and down.</summary>
    RelativeVet,
    Diagonal,
    W,
    W2,

    /// <summary>All together, from one edge to the other, up or down.</summary>
    HOR,

    /// <summary>All together, from one side to the other.</summary>
    VET,

    /// <summary>Once round the middle.</summary>
    ROT,
}
