/*
 * Builds the arrow that Bow.Shoot asks for by the name Bow.ArrowTemplate, under which AddTo enters
 * Build. The shaft is a child of its own, so Arrow can stretch it in flight without changing the
 * capsule that finds the hits. Its scale of 1.7 is what Arrow.Init keeps and gives back once the
 * arrow is stuck.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>What the bows of this game shoot.</summary>
internal static class ArrowTemplate
{
    // Larger than life, to be seen all over a field of giants.
    private const float Thickness = 3, Size = 1.7f;

    /// <summary>
    /// Built once and shared by the arrows; Prepare forces this early, so that the first arrow
    /// needn't wait for it.
    /// </summary>
    private static readonly Lazy<Mesh> mesh = new(static () => ArrowModel.Build(Thickness).ToMesh());

    public static void Prepare() => _ = mesh.Value;

    public static void AddTo(TemplateSet templates) => templates.Add(Bow.ArrowTemplate, Build);

    private static GameObject Build()
    {
        var trail = new Trail { Seconds = 0.25f, LongestMeters = 14, HalfWidthMeters = 0.14f };
        var shaft = new MeshRenderer(mesh.Value, Surfaces.Solid());
        var arrow = new Arrow { Voice = new SoundSource(), Shaft = shaft, Trail = trail };
        return new GameObject("Arrow")
        {
            With =
            [
                new CapsuleCollider { Axis = Vector3.UnitZ, Radius = 0.12f, Height = 1, IsTrigger = true }, arrow.Voice, trail,
                arrow,
            ],
            Children = [new GameObject("Shaft") { Scaled = new(Size), With = [shaft] }],
        };
    }
}
