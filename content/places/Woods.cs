/*
 * Fills the land around the origin with trees, one planting for each pair of species and grade of
 * detail. AddTo only queues them; Scenery.Plant then runs Grow in background tasks, so height and
 * mayGrow may be called from several threads at once. The plantings share no state: within a grade
 * they avoid double trees because each species repeats the same draws for a square, and SpeciesAt
 * names a single owner for the spot.
 */
using System.Collections.Immutable;
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Places;

/// <summary>Three species in three grades of detail. Each keeps to patches of its own, and no tree stands in another.</summary>
internal static class Woods
{
    private static readonly (string Name, Func<Detail, Season, MeshBuilder> Build)[] species =
    [
        ("Oak", (detail, season) => Oak.Build(detail, season.Oak)),
        ("Spruce", (detail, season) => Spruce.Build(detail, season.InnerNeedles, season.OuterNeedles)),
        ("Birch", (detail, season) => Birch.Build(detail, season.Birch)),
    ];

    /// <summary>
    /// Each To is the next From, and Grow includes From but not To, so a tree at exactly 21 m
    /// belongs to the middle ring alone.
    /// </summary>
    private static readonly Grade[] grades =
        [new(Detail.Near, 7, 21, 1.2f, 0.80f), new(Detail.Middle, 21, 52, 1.3f, 0.75f), new(Detail.Far, 52, 230, 1.8f, 0.30f)];

    private readonly record struct Grade(Detail Detail, float From, float To, float Size, float Density)
    {
        /// <summary>Room for a crown.</summary>
        public float Spacing => 3.7f * Size;
    }

    public static void AddTo(
        Scenery scenery, Season season, Func<float, float, float> height, Func<float, float, bool> mayGrow)
    {
        for (var i = 0; i < species.Length; i++)
        {
            // Copies for the lambdas, which run later: i is shared by all rounds of the loop and
            // may have moved on by then.
            var (kind, (name, build)) = (i, species[i]);
            foreach (var grade in grades)
                scenery.Plant(name, () => build(grade.Detail, season), () => Grow(kind, grade, height, mayGrow),
                    castsShadow: grade.Detail < Detail.Far);
        }
    }

    /// <summary>Goes through the squares of a grid; in each there is one place for a tree.</summary>
    private static ImmutableArray<Instance> Grow(
        int kind, Grade grade, Func<float, float, float> height, Func<float, float, bool> mayGrow)
    {
        var trees = ImmutableArray.CreateBuilder<Instance>();
        var reach = (int)(grade.To / grade.Spacing) + 1;
        for (var row = -reach; row <= reach; row++)
            for (var column = -reach; column <= reach; column++)
            {
                // The same numbers for all species: so they agree on whose place it is.
                var dice = new Random(HashCodeOf(column, row) + (int)grade.Detail);
                // A shift of at most 0.35 of a square keeps neighbours at least 0.3 of a square
                // apart.
                var x = (column + 0.35f * (dice.NextSingle() * 2 - 1)) * grade.Spacing;
                var z = (row + 0.35f * (dice.NextSingle() * 2 - 1)) * grade.Spacing;
                var far = new Vector2(x, z).Length();
                if (dice.NextSingle() > grade.Density || far < grade.From || far >= grade.To) continue;
                if (SpeciesAt(x, z) != kind || !mayGrow(x, z)) continue;
                var size = grade.Size * (0.78f + 0.44f * dice.NextSingle());
                var turn = dice.NextSingle() * MathF.Tau;
                trees.Add(new Instance(new(x, height(x, z), z), size, turn, 0.86f + 0.26f * dice.NextSingle(), turn));
            }
        return trees.DrainToImmutable();
    }

    private static int HashCodeOf(int column, int row) => column * 7919 + row * 104729;

    private static int SpeciesAt(float x, float z)
    {
        // The first species also takes spots where no strength is above 0; on a tie the earlier
        // one wins.
        var best = 0;
        var strongest = 0f;
        for (var kind = 0; kind < species.Length; kind++)
        {
            var strength = Noise.At(x * 0.09f + kind * 30, z * 0.09f);
            if (strength > strongest) (best, strongest) = (kind, strength);
        }
        return best;
    }
}
