/*
 * Shows a gun in the player's hand and animates it. Build takes the meshes of a kind, modelled
 * once and shared, and assembles body, slide, magazine and muzzle point under one object. The game
 * then calls Kick and sets IsEmpty and HasMagazine; these only change state, and OnFrame turns
 * that state into positions in each frame.
 */
using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Content.Models;

/// <summary>
/// The player's gun as seen from the eye at the origin: it kicks when it is fired, and its magazine can be dropped and put in.
/// </summary>
public sealed class HeldGun : Component
{
    private const float KickSeconds = 0.16f, KickDegrees = 7, KickMeters = 0.035f;
    private const float MagazineSeconds = 0.18f, MagazineDropMeters = 0.30f;

    /// <summary>
    /// Indexed by the number of the kind, which works as long as the values of GunKind run from 0
    /// without gaps. Lazy lets one thread model a gun while another that asks for it waits.
    /// </summary>
    private static readonly Lazy<Parts>[] models =
        [.. Enum.GetValues<GunKind>().Select(kind => new Lazy<Parts>(() => new Parts(kind)))];

    private Vector3 rest;
    private Transform? slide, magazine;
    private float slideMeters;
    /// <summary>
    /// Starts past KickSeconds, so that a new gun does not kick by itself.
    /// </summary>
    private float sinceShot = 1;
    /// <summary>
    /// From 0, the magazine in the gun, to 1, fallen and hidden.
    /// </summary>
    private float dropped;

    /// <summary>An empty gun's slide stays back.</summary>
    public bool IsEmpty { get; set; }

    public bool HasMagazine { get; set; } = true;

    /// <summary>Where fire and smoke come from.</summary>
    public required Transform Muzzle { get; init; }

    /// <summary>Models all of them; worth calling early from another thread.</summary>
    public static void Prepare() => Parallel.ForEach(models, static model => _ = model.Value);

    public static GameObject Build(GunKind kind)
    {
        var parts = models[(int)kind].Value;
        var surface = Surfaces.Solid();
        GameObject slide = Part("Slide", parts.Slide, surface), magazine = Part("Magazine", parts.Magazine, surface),
            muzzle = new("Muzzle") { At = parts.Muzzle };
        // Long ones lie at the shoulder.
        var place = kind == GunKind.Pistol ? new Vector3(0.10f, -0.150f, 0.42f) : new Vector3(0.13f, -0.175f, 0.26f);
        // OnFrame writes place and turn anew, so the angles here must match its resting ones.
        return new GameObject("HeldGun")
        {
            At = place,
            Turned = new(-1.5f, -3.5f, 0),
            With =
            [
                new MeshRenderer(parts.Body, surface) { CastsShadow = false },
                new HeldGun
                {
                    Muzzle = muzzle.Transform, rest = place, slide = slide.Transform, magazine = magazine.Transform,
                    slideMeters = parts.SlideMeters,
                },
            ],
            Children = [slide, magazine, muzzle],
        };
    }

    /// <summary>
    /// A shot during a kick starts it again from the top.
    /// </summary>
    public void Kick() => sinceShot = 0;

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        sinceShot = MathF.Min(sinceShot + seconds, 1);
        // Turning round halfway goes on from where the magazine is. A frame of 0.09 s moves it by
        // half the way.
        dropped = Math.Clamp(dropped + (HasMagazine ? -seconds : seconds) / MagazineSeconds, 0, 1);

        // Up at once, and softly down again.
        var kick = sinceShot < KickSeconds ? 1 - Noise.Ease(sinceShot / KickSeconds) : 0;
        // At full kick the gun is 35 mm nearer to the eye and pitched to -8.5 degrees.
        Transform.LocalPosition = rest - new Vector3(0, 0, KickMeters * kick);
        Transform.LocalEuler = new(-1.5f - KickDegrees * kick, -3.5f, 0);
        if (slide is not null) slide.LocalPosition = new(0, 0, -slideMeters * (IsEmpty ? 1 : kick));
        if (magazine is null) return;
        // Squared, it falls slowly at first and then faster: halfway through the time it is 0.075
        // m down, not 0.15. Going in, it slows down towards its seat.
        magazine.LocalPosition = new(0, -MagazineDropMeters * dropped * dropped, 0);
        magazine.GameObject.IsSwitchedOn = dropped < 1;
    }

    private static GameObject Part(string name, Mesh mesh, Material surface) =>
        new(name) { With = [new MeshRenderer(mesh, surface) { CastsShadow = false }] };

    /// <summary>
    /// Keeps the finished meshes of one kind, so that building another gun of that kind models
    /// nothing.
    /// </summary>
    private sealed class Parts
    {
        public Parts(GunKind kind)
        {
            var model = GunModel.Build(kind);
            (Body, Slide, Magazine) = (model.Body.ToMesh(), model.Slide.ToMesh(), model.Magazine.ToMesh());
            (Muzzle, SlideMeters) = (model.Muzzle, model.SlideMeters);
        }

        public Mesh Body { get; }
        public Mesh Slide { get; }
        public Mesh Magazine { get; }
        public Vector3 Muzzle { get; }
        public float SlideMeters { get; }
    }
}
