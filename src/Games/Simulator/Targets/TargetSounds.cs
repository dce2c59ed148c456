namespace Fletchwise.Games.Simulator.Targets;

/// <summary>What targets answer to a shot.</summary>
internal static class TargetSounds
{
    public const string Burst = "Effects/GlassBreak", Ring = "Effects/SteelRing", Pad = "Effects/PadHit",
        Fall = "Effects/FigureFalls";
}
