/*
 * Models toy guns in metres from boxes, rods and tubes. Build picks a recipe, which creates a
 * GunModel with its muzzle point and slide travel and then fills its three mesh builders; these
 * stay apart so that HeldGun can move slide and magazine against the body. The Add helpers append
 * shared shapes to whichever builder they are given. Gloss and Glow are state of that builder and
 * apply to what is added next, so a helper that changes them sets them back afterwards.
 */
using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>
/// A toy gun in the parts that move, with the hand at the origin and its muzzle along +z. A bright ring round the muzzle says
/// from afar that it is one for games.
/// </summary>
public sealed class GunModel
{
    private static readonly Tint dark = "#2B3138", frame = "#3C454E", steel = "#8E9BA6", rubber = "#20252B", teal = "#1FA9A0",
        gold = "#FFC93C", ring = "#FF8A2B", sand = "#C9A876", wood = "#A5683A", glass = "#7FE3FF";

    private GunModel(Vector3 muzzle, float slideMeters) => (Muzzle, SlideMeters) = (muzzle, slideMeters);

    /// <summary>
    /// AddScope sets the gloss back to this same 0.35 after its lenses, so change both together.
    /// </summary>
    public MeshBuilder Body { get; } = new() { Gloss = 0.35f };

    /// <summary>What a shot throws back.</summary>
    public MeshBuilder Slide { get; } = new() { Gloss = 0.45f };

    /// <summary>
    /// Modelled where it sits inside the gun; HeldGun lowers it from there.
    /// </summary>
    public MeshBuilder Magazine { get; } = new() { Gloss = 0.25f };

    /// <summary>
    /// In the gun's own space. AddMuzzle ends the barrel here, and HeldGun places its muzzle child
    /// at the same point.
    /// </summary>
    public Vector3 Muzzle { get; }

    /// <summary>How far the slide goes back.</summary>
    public float SlideMeters { get; }

    /// <summary>
    /// Whatever is neither pistol nor rifle becomes the marksman's gun, so a new kind needs an arm
    /// of its own above the last.
    /// </summary>
    public static GunModel Build(GunKind kind) => kind switch
    {
        GunKind.Pistol => Pistol(),
        GunKind.Rifle => Rifle(),
        _ => Marksman(),
    };

    private static GunModel Pistol()
    {
        // The muzzle stands 8 mm ahead of the slide, whose front is at 0.046 + 0.196 / 2 = 0.144.
        // It belongs to the body, so it stays put while the slide goes back 30 mm.
        var gun = new GunModel(new(0, 0.066f, 0.152f), 0.030f);
        var (body, slide) = (gun.Body, gun.Slide);
        body.Box(new(0, 0.038f, 0.048f), new(0.027f, 0.026f, 0.168f), frame);
        body.Box(new(0, 0.022f, 0.104f), new(0.020f, 0.010f, 0.050f), dark);
        AddGrip(body, new(0, 0.034f, -0.022f), new(0, -0.092f, -0.052f));
        AddTrigger(body, 0.020f);
        AddMuzzle(body, gun.Muzzle, 0.0115f);

        slide.Box(new(0, 0.066f, 0.046f), new(0.031f, 0.030f, 0.196f), dark);
        slide.Box(new(0, 0.0835f, 0.046f), new(0.021f, 0.007f, 0.192f), dark);
        // Ribs 9 mm apart, from z = -0.040 to -0.004. They are 0.0335 wide against the slide's
        // 0.031, so they stick out 1.25 mm on each side; flush faces would flicker.
        for (var i = 0; i < 5; i++) slide.Box(new(0, 0.066f, -0.040f + i * 0.009f), new(0.0335f, 0.022f, 0.0035f), steel);
        slide.Box(new(0.0125f, 0.074f, 0.052f), new(0.008f, 0.016f, 0.034f), steel);
        slide.Box(new(0, 0.062f, 0.095f), new(0.0325f, 0.005f, 0.070f), teal);
        // These sights are on the slide and travel with it, while the rifle's are fixed to the
        // body.
        AddSights(slide, 0.088f, -0.042f, 0.134f);

        gun.Magazine.Box(new(0, -0.062f, -0.045f), new(0.019f, 0.085f, 0.030f), steel);
        gun.Magazine.Box(new(0, -0.106f, -0.056f), new(0.028f, 0.012f, 0.050f), teal);
        return gun;
    }

    private static GunModel Rifle()
    {
        var gun = new GunModel(new(0, 0.062f, 0.560f), 0.050f);
        var (body, slide) = (gun.Body, gun.Slide);
        body.Box(new(0, 0.050f, 0.075f), new(0.040f, 0.056f, 0.250f), frame);
        body.Box(new(0, 0.084f, 0.130f), new(0.022f, 0.012f, 0.360f), dark);
        AddGrip(body, new(0, 0.030f, -0.020f), new(0, -0.080f, -0.058f));
        AddTrigger(body, 0.022f);
        // Round the barrel, with holes that let the heat out.
        body.Tube([new(0, 0.060f, 0.195f), new(0, 0.060f, 0.400f)], _ => new(0.027f, 0.030f), 8, (_, _) => sand, isCrisp: true);
        // The holes are dark boxes pushed through the guard, not openings. Their centres run from
        // z = 0.225 to 0.360, within the guard's 0.195 to 0.400.
        for (var i = 0; i < 4; i++) body.Box(new(0, 0.062f, 0.225f + i * 0.045f), new(0.0545f, 0.010f, 0.024f), rubber);
        // Starts 5 mm inside the guard, so that no gap shows where they meet.
        body.Rod(new(0, 0.062f, 0.395f), gun.Muzzle, 0.0115f, 0.0110f, 10, steel);
        AddMuzzle(body, gun.Muzzle, 0.0175f);
        AddStock(body, 0.050f, sand, 0.235f);
        AddSights(body, 0.096f, -0.020f, 0.300f);

        slide.Box(new(0.022f, 0.064f, 0.090f), new(0.010f, 0.016f, 0.070f), steel);
        slide.Rod(new(0.022f, 0.066f, 0.066f), new(0.046f, 0.066f, 0.066f), 0.0050f, 0.0065f, 8, gold);

        // The path drifts from z = 0.098 to 0.124 on its way down, which bends the magazine
        // forward.
        gun.Magazine.Tube([new(0, 0.030f, 0.098f), new(0, -0.020f, 0.100f), new(0, -0.062f, 0.109f), new(0, -0.098f, 0.124f)],
            _ => new(0.014f, 0.027f), 12, (t, _) => t > 0.7f ? gold : dark, Vector3.UnitX, isCrisp: true);
        return gun;
    }

    private static GunModel Marksman()
    {
        var gun = new GunModel(new(0, 0.060f, 0.780f), 0.060f);
        var (body, slide) = (gun.Body, gun.Slide);
        // One piece of wood from the shoulder to the fore-end.
        body.Tube([new(0, 0.018f, -0.075f), new(0, 0.034f, 0.060f), new(0, 0.036f, 0.250f), new(0, 0.044f, 0.430f)],
            t => new(0.026f - 0.006f * t, 0.030f - 0.010f * t), 10, (_, _) => wood, Vector3.UnitX);
        AddGrip(body, new(0, 0.022f, -0.012f), new(0, -0.072f, -0.062f), wood.Lit(0.9f));
        AddStock(body, 0.030f, wood, 0.270f);
        AddTrigger(body, 0.012f);
        body.Rod(new(0, 0.060f, -0.030f), new(0, 0.060f, 0.180f), 0.0185f, 0.0185f, 12, frame);
        body.Rod(new(0, 0.060f, 0.180f), gun.Muzzle, 0.0125f, 0.0095f, 12, dark);
        AddMuzzle(body, gun.Muzzle, 0.0150f);
        AddScope(body, new(0, 0.118f, 0.060f));

        // Here the moving part is just a handle and its knob; the barrel belongs to the body.
        slide.Rod(new(0.012f, 0.062f, -0.010f), new(0.050f, 0.040f, -0.010f), 0.0055f, 0.0055f, 8, steel);
        slide.Ball(new(0.054f, 0.037f, -0.010f), new(0.0125f), gold, 8, 12);

        gun.Magazine.Box(new(0, -0.002f, 0.105f), new(0.024f, 0.052f, 0.068f), dark);
        gun.Magazine.Box(new(0, -0.030f, 0.105f), new(0.028f, 0.008f, 0.074f), gold);
        return gun;
    }

    private static void AddGrip(MeshBuilder body, Vector3 top, Vector3 foot, Tint? color = null)
    {
        Vector3[] path = [top, Vector3.Lerp(top, foot, 0.35f) + new Vector3(0, 0, 0.003f), Vector3.Lerp(top, foot, 0.75f), foot];
        // The sine is 0 at both ends and 1 halfway, so the grip swells from 0.0245 to 0.0285 and
        // narrows again.
        body.Tube(path, t => new(0.0165f, 0.0245f + 0.004f * MathF.Sin(t * MathF.PI)), 12, (_, _) => color ?? rubber,
            Vector3.UnitX);
    }

    /// <summary>
    /// The height is where the guard starts. The guard hangs 34 mm below it; the trigger starts 4
    /// mm above it, to be rooted in the gun, and ends 22 mm below, clear of the guard.
    /// </summary>
    private static void AddTrigger(MeshBuilder body, float height)
    {
        Vector3[] guard =
        [
            new(0, height, 0.062f), new(0, height - 0.026f, 0.060f), new(0, height - 0.034f, 0.036f),
            new(0, height - 0.026f, 0.002f),
        ];
        body.Tube(guard, _ => new(0.0038f), 6, (_, _) => frame);
        body.Tube([new(0, height + 0.004f, 0.030f), new(0, height - 0.012f, 0.034f), new(0, height - 0.022f, 0.041f)],
            _ => new(0.0040f), 6, (_, _) => gold);
    }

    private static void AddMuzzle(MeshBuilder body, Vector3 muzzle, float radius)
    {
        // Glow returns to 0 and not to its earlier value, so nothing that should glow may rely on
        // a setting from before this call.
        body.Glow = 0.06f;
        body.Rod(muzzle - new Vector3(0, 0, 0.020f), muzzle, radius, radius, 14, ring);
        body.Glow = 0;
        // With an inner radius of 0 the ring is a full disc, which looks like the bore. It lies
        // 0.6 mm ahead of the rod's end, since two faces in one plane would flicker.
        body.Ring(muzzle + new Vector3(0, 0, 0.0006f), Vector3.UnitZ, Vector3.UnitX, 0, radius * 0.6f, 14, "#0B0D10");
    }

    private static void AddStock(MeshBuilder body, float height, Tint color, float length)
    {
        Vector3[] path = [new(0, height, -0.035f), new(0, height - 0.010f, -0.100f), new(0, height - 0.030f, -length)];
        // The half-height grows from 0.022 to 0.052 towards the shoulder. That makes the end 0.104
        // tall, just covered by the 0.108 of the rubber plate, whose front face lies exactly where
        // the tube stops.
        body.Tube(path, t => new(0.0155f, 0.022f + 0.030f * t), 10, (_, _) => color, Vector3.UnitX);
        body.Box(new(0, height - 0.031f, -length - 0.007f), new(0.034f, 0.108f, 0.014f), rubber);
    }

    /// <summary>Three bright dots that the eye lines up.</summary>
    private static void AddSights(MeshBuilder mesh, float height, float rear, float front)
    {
        foreach (var (_, x) in Side.Both)
        {
            // The inner edges of the two rear posts are 9 mm apart, so the front post, 5 mm wide,
            // fits between them with 2 mm to spare on each side.
            mesh.Box(new(x * 0.0075f, height, rear), new(0.006f, 0.011f, 0.008f), dark);
            // The dot's middle is 0.5 mm outside the post's back face, towards the eye; deeper in,
            // the post would hide it.
            AddDot(mesh, new(x * 0.0075f, height + 0.001f, rear - 0.0045f));
        }
        mesh.Box(new(0, height, front), new(0.005f, 0.011f, 0.010f), dark);
        AddDot(mesh, new(0, height + 0.001f, front - 0.0055f));
    }

    private static void AddDot(MeshBuilder mesh, Vector3 at)
    {
        mesh.Glow = 0.5f;
        mesh.Ball(at, new(0.0018f), gold, 4, 8);
        mesh.Glow = 0;
    }

    private static void AddScope(MeshBuilder body, Vector3 middle)
    {
        Vector3[] path =
        [
            middle - new Vector3(0, 0, 0.120f), middle - new Vector3(0, 0, 0.075f), middle - new Vector3(0, 0, 0.060f),
            middle + new Vector3(0, 0, 0.070f), middle + new Vector3(0, 0, 0.095f), middle + new Vector3(0, 0, 0.155f),
        ];
        body.Tube(path, t => new(t < 0.3f ? 0.0205f : t < 0.7f ? 0.0145f : 0.0255f), 16, (_, _) => dark);
        body.Rod(middle, middle + new Vector3(0, 0.026f, 0), 0.009f, 0.009f, 10, steel);
        // For a middle at y = 0.118 the mounts reach from 0.071 to 0.105. They sink into the rod
        // below, whose top is at 0.0785, and into the tube above, whose underside is at 0.1035.
        foreach (var z in (ReadOnlySpan<float>)[-0.045f, 0.055f])
            body.Box(middle + new Vector3(0, -0.030f, z), new(0.014f, 0.034f, 0.016f), frame);
        (body.Gloss, body.Glow) = (1, 0.12f);
        // Each lens is 3.5 mm smaller in radius than its end of the tube, which leaves a dark rim,
        // and lies 0.8 mm outside it.
        body.Ring(path[^1] + new Vector3(0, 0, 0.0008f), Vector3.UnitZ, Vector3.UnitX, 0, 0.022f, 18, glass);
        body.Ring(path[0] - new Vector3(0, 0, 0.0008f), -Vector3.UnitZ, Vector3.UnitX, 0, 0.017f, 18, glass);
        (body.Gloss, body.Glow) = (0.35f, 0);
    }
}
