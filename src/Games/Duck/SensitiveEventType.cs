namespace DuckHunter;

/// <summary>What the dog is told of each duck that has left the hunt.</summary>
public enum SensitiveEventType { DuckHit, DuckGetAway }
