/*
 * Runs a small demolition in a loop. Build sets the page on a solid floor, and once started the
 * component runs Show, which stands up five sleeping cans and a melon, waits, swaps the melon for
 * shards, blasts shards and cans together, and clears them away before the next round. The objects
 * of a round are held in one local list, so the next round begins with fresh ones.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Game.Gallery;

/// <summary>Melons that burst between tin cans, again and again.</summary>
internal sealed class BreakingPage : Component
{
    private const float PauseSeconds = 3;

    private static readonly Tint skin = "#3E7B3A", stripe = "#7FB35E";

    private static readonly Inside melon = new("#E8433F", Rind: "#E6F0C2", Seeds: "#2A1410");

    public static GameObject Build() => Floor.Build(new(0, 1.4f, -6), 8, 32, new GameObject("Breaking")
    {
        With = [new BreakingPage()],
        Children = [Floor.Solid()],
    });

    protected override void OnStarted() => Start(Show());

    private IEnumerator<Wait> Show()
    {
        while (true)
        {
            var things = new List<GameObject>();
            for (var i = 0; i < 5; i++) things.Add(Can(new Vector3(i * 0.5f - 1, 0, 0.7f)));
            var whole = Melon();
            yield return Wait.Seconds(1);

            // A point near the melon's front: half its depth is 0.3, and the camera looks from
            // negative z.
            var hit = whole.Transform.Position + new Vector3(0.1f, 0.1f, -0.3f);
            things.AddRange(Shards.Break(whole, hit, pieces: 14, inside: melon));
            whole.GameObject.Destroy();
            // The blast starts half a metre below the hit, so things are pushed up as well as
            // apart. Need asks for a Body, so whatever joins the list must have one.
            foreach (var thing in things) thing.Need<Body>().Blast(5, hit - new Vector3(0, 0.5f, 0), radius: 2, lift: 0.3f);
            yield return Wait.Seconds(PauseSeconds);

            foreach (var thing in things) thing.Destroy();
        }
    }

    private GameObject Can(Vector3 at)
    {
        var can = new GameObject("Can") { At = at };
        can.Transform.SetParent(Transform);
        can.Add(new MeshRenderer(TinCan.Build("#C0392B").ToMesh(), Surfaces.Solid()));
        can.Add(new BoxCollider { Centre = new(0, 0.15f, 0), Size = new(0.19f, 0.3f, 0.19f) });
        // Asleep, a can stands still until the blast.
        can.Add<Body>().Sleep();
        return can;
    }

    private MeshRenderer Melon()
    {
        var mesh = new MeshBuilder { Gloss = 0.5f };
        mesh.Ball(Vector3.Zero, new(0.36f, 0.3f, 0.3f), skin, rings: 16, sides: 24);
        // The span refers to the list's own storage, so colours change in place; the list must not
        // grow meanwhile. Eight waves run round the x axis, and the part above 0.2, about 44
        // percent, becomes stripe.
        foreach (ref var vertex in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(mesh.Vertices))
            if (MathF.Sin(MathF.Atan2(vertex.Position.Y, vertex.Position.Z) * 8) > 0.2f)
                vertex.Color = stripe;

        var place = new GameObject("Melon") { At = new(0, 0.9f, 0) };
        place.Transform.SetParent(Transform);
        return place.Add(new MeshRenderer(mesh.ToMesh(), Surfaces.Solid()));
    }
}
