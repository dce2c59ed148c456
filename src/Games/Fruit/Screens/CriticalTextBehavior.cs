namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Praises a shot through the middle, beside the fruit.</summary>
public sealed class CriticalTextBehavior() : FloatingText(seconds: 1, scale: (0.8f, 0.2f), drift: default);
