namespace Fletchwise.Engine.Storage;

/// <summary>What a player has to know of the disk.</summary>
public enum StoreFault { None, CannotRead, Damaged, CannotWrite }
