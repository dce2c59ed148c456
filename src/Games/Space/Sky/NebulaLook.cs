using Fletchwise.Engine.Rendering;

namespace HyperspaceGame;

/// <summary>The colours of a nebula.</summary>
internal sealed record NebulaLook(Color Above, Color Below, Color[] Clouds, Color Star)
{
    /// <summary>Of the levels, in their order.</summary>
    public static readonly NebulaLook[] All =
    [
        new("#2A1E66", "#5B47A8", ["#8E5FD0", "#4A6BE0", "#C65FB8"], "#E3DBFF"),
        new("#0B3440", "#2E8F8A", ["#3FB6A0", "#1F7FA0", "#8FE0B8"], "#DFFFF4"),
        new("#32102F", "#B0483F", ["#D9603F", "#8A2A5A", "#F09A4A"], "#FFE9D0"),
    ];
}
