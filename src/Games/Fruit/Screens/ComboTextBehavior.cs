/*
 * Sets how the combo text floats, 100 units upward in 0.8 seconds, and writes its number.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Canvases;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Counts the hits without a miss.</summary>
public sealed class ComboTextBehavior() : FloatingText(
    seconds: 0.8f, scale: (1, 0.5f), drift: FadeoutRelativePosition - SpawningRelativePosition)
{
    public static readonly Vector2 SpawningRelativePosition = new(0, -160), FadeoutRelativePosition = new(0, -60);

    /// <summary>
    /// Needs a Text on the same object, so it is called after the component is added.
    /// </summary>
    public void SetComboNumber(int num) => Need<Text>().Content = string.Create(CultureInfo.InvariantCulture, $"Combo × {num}");
}
