namespace LuInfraredLocate.Vek;

/// <summary>What a pixel is by its brightness.</summary>
public enum PixelKind { Dark, Halo, Spot }
