/*
 * Sets four balls in a row on a solid floor, with a different breakable component on each and
 * templates for its effects and debris. The balls are given a collider but no Body, while
 * splinters and pieces do have a Body and need the solid floor to land on. Round makes the mesh
 * for balls and pieces alike.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Widgets.Breaking;

namespace Fletchwise.Game.Gallery;

/// <summary>Balls that burst when one presses on them, each in its way.</summary>
internal static class BurstPage
{
    private const float Radius = 0.3f;

    private static readonly Template sparks = new("Sparks", static () => new GameObject("Sparks") { With = [Effects.Sparks()] });

    public static GameObject Build() => Floor.Build(new(0, 1.4f, -6), 8, 32,
        Floor.Solid(),
        Ball(-1.35f, "#1B6FB5", new BreakOnClick { fractureEffect = sparks }),
        Ball(-0.45f, "#FFC42E", new ExplosionEffect { debrisTemplates = [Splinter("#FFC42E")], maxForce = 8 }),
        Ball(0.45f, "#8FD3E8",
            new GlassBallBreak { brokenTemplate = new("Broken", Broken), breakEffect = sparks, explosionForce = 4 }),
        Ball(1.35f, "#BE2D3C",
            new RobotExplosion { explosionEffect = sparks, debrisTemplates = [Splinter("#BE2D3C")], maxForce = 6 }));

    /// <summary>
    /// The centre is one radius up, so the ball just touches the floor at height 0.
    /// </summary>
    private static GameObject Ball(float x, Tint color, Breakable breakable) => new("Ball")
    {
        At = new(x, Radius, 0),
        With = [new MeshRenderer(Round(Radius, color), Surfaces.Solid()), new SphereCollider { Radius = Radius }, breakable],
    };

    /// <summary>
    /// The lambda keeps the colour, so splinters match the ball they are given to.
    /// </summary>
    private static Template Splinter(Tint color) => new("Splinter", () => Piece(0.06f, color));

    /// <summary>
    /// Twelve pieces in a block of 3 by 2 by 2, with 0.2 between centres. The divisions are
    /// whole-number ones: i = 7 gives (0, -0.5, 0.5), so that piece stands at (0, -0.1, 0.1).
    /// </summary>
    private static GameObject Broken() => new("Pieces")
    {
        Children =
        [
            .. Enumerable.Range(0, 12)
                .Select(static i => Piece(0.09f, "#8FD3E8", 0.2f * new Vector3(i % 3 - 1, i / 3 % 2 - 0.5f, i / 6 - 0.5f))),
        ],
    };

    private static GameObject Piece(float radius, Tint color, Vector3 at = default) => new("Piece")
    {
        At = at,
        With = [new MeshRenderer(Round(radius, color), Surfaces.Solid()), new SphereCollider { Radius = radius }, new Body()],
    };

    private static Mesh Round(float radius, Tint color)
    {
        var mesh = new MeshBuilder { Gloss = 0.6f };
        mesh.Ball(Vector3.Zero, new(radius), color, rings: 12, sides: 18);
        return mesh.ToMesh();
    }
}
