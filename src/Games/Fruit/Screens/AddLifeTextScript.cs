/*
 * Gives FloatingText its values for the text of a regained life, which rises 100 units within two
 * seconds.
 */
using System.Numerics;

namespace Fletchwise.Games.Fruit.Screens;

/// <summary>Tells of a life that came back.</summary>
public sealed class AddLifeTextScript() : FloatingText(
    seconds: 2, scale: (1, 0.5f), drift: FadeoutRelativePosition - SpawningRelativePosition)
{
    public static readonly Vector2 SpawningRelativePosition = new(300, -310), FadeoutRelativePosition = new(300, -210);
}
