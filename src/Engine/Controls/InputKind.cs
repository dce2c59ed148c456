namespace Fletchwise.Engine.Controls;

/// <summary>What an input field takes.</summary>
public enum InputKind { Any, WholeNumber, Email, Password }
