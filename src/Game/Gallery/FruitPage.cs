/*
 * Lines up whole fruits with their broken pieces below. Build makes a mesh for each fruit, shows
 * it, splits it in three and shows the pieces through the same local function, then hands the lot
 * to the floor page.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Game.Gallery;

/// <summary>Every fruit, and below it what it breaks into.</summary>
internal static class FruitPage
{
    public static GameObject Build()
    {
        Fruit[] fruits = [.. Fruit.Common, Fruit.Bomb, Fruit.FrozenBanana, Fruit.Pomegranate, Fruit.RainbowApple];
        var shown = new List<GameObject>();
        var surface = Surfaces.Solid();
        for (var i = 0; i < fruits.Length; i++)
        {
            // Fruits stand 0.78 apart, and the fifth, i = 4, comes to x = 0.
            var (mesh, x) = (fruits[i].Build().ToMesh(), i * 0.78f - 3.12f);
            Show(mesh, 1.75f);
            var pieces = Shards.Split(mesh, Vector3.Zero, pieces: 3, Stage.Current.Dice, fruits[i].Inside);
            foreach (var piece in pieces) Show(piece, 0.8f);

            // Takes x from the loop. The whole is known by part == mesh and stands on its spot; a
            // piece is shifted by 0.8 of its own centre.
            void Show(Mesh part, float height) => shown.Add(new GameObject("Fruit")
            {
                At = new Vector3(x, height, 0) + (part == mesh ? default : part.Bounds.Centre * 0.8f),
                Turned = new(-12, 200, 0),
                With = [new MeshRenderer(part, surface)],
            });
        }
        return Floor.Build(new(0, 1.3f, -7), 0, 32, [.. shown]);
    }
}
