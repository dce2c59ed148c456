namespace Fletchwise.Content.Models;

/// <summary>Trees come in three grades: the far ones are simpler.</summary>
public enum Detail { Near, Middle, Far }
