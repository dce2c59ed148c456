namespace Fletchwise.Engine.Scenes;

/// <summary>A field that a copy of its component starts afresh with.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;
