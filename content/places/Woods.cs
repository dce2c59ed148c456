using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;

namespace Fletchwise.Content.Places;

/// <summary>Three species in three grades of detail; each keeps to patches of its own.</summary>
internal static class Woods
{
    private static readonly (string Name, Func<Detail, MeshBuilder> Build)[] species =
        [("Oak", Oak.Build), ("Spruce", Spruce.Build), ("Birch", Birch.Build)];

    private static readonly (Detail Detail, float From, float To, int Tries, float Size, float Density)[] grades =
        [(Detail.Near, 7, 21, 200, 1.2f, 0.42f), (Detail.Middle, 21, 52, 680, 1.3f, 0.30f),
            (Detail.Far, 52, 230, 1300, 1.8f, 0.24f)];

    public static void AddTo(Scenery scenery, Func<float, float, float> height, Func<float, float, bool> mayGrow)
    {
        for (var i = 0; i < species.Length; i++)
        {
            var (kind, (name, build)) = (i, species[i]);
            foreach (var (detail, from, to, tries, size, density) in grades)
            {
                float Chance(float x, float z) =>
                    !mayGrow(x, z) ? 0 : Noise.At(x * 0.07f + kind * 30, z * 0.07f) > 0.42f ? density : density / 4;
                scenery.Plant(name, () => build(detail), new Planting
                {
                    From = from, To = to, Tries = tries, Seed = 40 + kind + (int)detail * 10, Size = size, Variety = 0.22f,
                    Chance = Chance, Height = height,
                }.Grow, castsShadow: detail < Detail.Far);
            }
        }
    }
}
