using System.Numerics;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Content.Models;

/// <summary>A low stand of three steps, full of people who look along -z. Its front stands on the x axis.</summary>
public static class Grandstand
{
    public const float Length = 9, Depth = 3 * StepDepth;

    private const int Rows = 3, PeopleInRow = 11;
    private const float StepDepth = 0.8f, StepHeight = 0.42f;

    // Somebody is always late.
    private const float EmptyPlaces = 0.1f;

    private static readonly Tint cloth = "#E23B3B", lightCloth = "#FFF3DA";

    /// <summary>Adds one at the place of the builder's transform.</summary>
    /// <param name="seed">of the crowd</param>
    public static void AddTo(MeshBuilder mesh, int seed)
    {
        var dice = new Random(seed);
        var place = mesh.Transform;
        for (var row = 0; row < Rows; row++)
        {
            var (height, z) = ((row + 1) * StepHeight, (row + 0.5f) * StepDepth);
            mesh.Box(new(0, height / 2, z), new(Length, height, StepDepth), row % 2 == 0 ? Palette.Wood : Palette.DarkWood);
            for (var i = 0; i < PeopleInRow; i++)
            {
                if (dice.NextSingle() < EmptyPlaces) continue;
                var x = (i + 0.5f - PeopleInRow / 2f) * (Length / PeopleInRow) + (dice.NextSingle() - 0.5f) * 0.2f;
                mesh.Transform = Matrix4x4.CreateScale(0.85f + 0.3f * dice.NextSingle())
                    * Matrix4x4.CreateRotationY((dice.NextSingle() - 0.5f) * 0.6f)
                    * Matrix4x4.CreateTranslation(x, height, z) * place;
                Spectator.AddTo(mesh, dice);
            }

            mesh.Transform = place;
        }

        AddRail(mesh);
    }

    /// <summary>A striped cloth along the front, which keeps the first row from falling onto the lawn.</summary>
    private static void AddRail(MeshBuilder mesh)
    {
        const int stripes = 18;
        const float width = Length / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var x = (i + 0.5f) * width - Length / 2;
            mesh.Box(new(x, 0.5f, -0.12f), new(width, 0.8f, 0.04f), i % 2 == 0 ? cloth : lightCloth);
        }

        mesh.Box(new(0, 0.93f, -0.12f), new(Length + 0.1f, 0.07f, 0.09f), Palette.Wood);
    }
}
