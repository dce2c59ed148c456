namespace DuckHunter;

/// <summary>The edges of the area that ducks fly in.</summary>
public enum SkyEdge { None, Left, Bottom, Right, Top }
