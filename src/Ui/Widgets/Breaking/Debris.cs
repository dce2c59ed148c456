/*
 * Makes one flying piece per call of Throw and lets it vanish through Fade, a sequence that the
 * caller starts for each piece, as ExplosionEffect does. Throw itself sets no end for the piece.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Widgets.Breaking;

/// <summary>Pieces that fly out of a thing and fade away.</summary>
/// <param name="Templates">one of them for each piece; a piece without a body gets one</param>
internal sealed record Debris(IReadOnlyList<Template> Templates, float MinForce, float MaxForce, float Twist)
{
    private const float SpreadMeters = 0.5f;

    /// <returns>null: there are no templates</returns>
    public GameObject? Throw(Vector3 from, Vector3 direction)
    {
        if (Templates.Count == 0) return null;

        var dice = Stage.Current.Dice;
        var piece = dice.Pick(Templates).Make(from + dice.InUnitSphere() * SpreadMeters, dice.Turn());
        var body = piece.GetOrAdd<Body>();
        // The length of the direction doesn't count: strength comes from the two forces alone.
        body.Push(direction.Unit() * dice.Real(MinForce, MaxForce));
        body.Twist(dice.InUnitSphere() * Twist);
        return piece;
    }

    public static IEnumerator<Wait> Fade(GameObject piece, float seconds)
    {
        var renderers = piece.GetAllBelow<MeshRenderer>().Where(static renderer => renderer.Materials.Count > 0).ToArray();
        // Time is added before the alpha is set, so the last round reaches 0 before the piece
        // goes. With seconds at 0.5, 0.125 passed gives an alpha of 0.75. At 0 or less no round
        // runs, and the piece goes at once.
        for (var passed = 0f; passed < seconds;)
        {
            passed += piece.Stage.Clock.FrameSeconds;
            var alpha = 1 - Math.Clamp(passed / seconds, 0, 1);
            foreach (var renderer in renderers)
            {
                var material = renderer.Material;
                if (material.Has(Material.ColorName))
                    material.Set(Material.ColorName, material.GetColor(Material.ColorName).WithAlpha(alpha));
            }

            yield return Wait.NextFrame;
        }

        piece.Destroy();
    }
}
