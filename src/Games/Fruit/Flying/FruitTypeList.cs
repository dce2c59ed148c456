/*
 * Hands out the looks of fruits, which are built once and shared by all instances of the class.
 * Each instance keeps only the indices of the common looks it may still give; a unique pick uses
 * one up. ResetUniqueNormalIndex makes all of them available again, so it belongs at the start of
 * a wave.
 */
using Fletchwise.Content.Models;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Rules;
using Model = Fletchwise.Content.Models.Fruit;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>What fruits look like. Within a wave no common one comes twice.</summary>
public sealed class FruitTypeList
{
    private static readonly string[] juices = ["#F0453C", "#FF9A2E", "#F24B55", "#FFDF3A", "#9A4FD0"];

    /// <summary>
    /// Zip stops at the shorter list: a model without a juice of its own would never appear.
    /// </summary>
    private static readonly Lazy<FruitLook[]> NormalList =
        new(static () => [.. Model.Common.Zip(juices, static (model, juice) => new FruitLook(model, juice))]);

    private static readonly Lazy<FruitLook[]> special = new(static () =>
    [
        new(Model.Bomb, "#3A3A40"), new(Model.FrozenBanana, "#BFEBFF"), new(Model.Pomegranate, "#D8163A"),
        new(Model.RainbowApple, "#FF7AD0"),
    ]);

    private readonly List<int> UniqueNormalIndex = [];

    /// <summary>Takes a while: not for the main thread.</summary>
    public static void Prepare() => _ = (NormalList.Value, special.Value);

    public void ResetUniqueNormalIndex()
    {
        UniqueNormalIndex.Clear();
        for (var i = 0; i < NormalList.Value.Length; i++) UniqueNormalIndex.Add(i);
    }

    /// <param name="bUnique">not one that this wave has had</param>
    public FruitLook GetFruit(FruitType ty, bool bUnique = true)
    {
        // The special looks stand in the order of FruitType, one place lower because Normal has
        // none here: the type with number 2 gets special[1].
        if (ty != FruitType.Normal) return special.Value[(int)ty - 1];
        if (!bUnique) return Stage.Current.Dice.Pick(NormalList.Value);
        // Also when a wave needs more than there are: from then on looks repeat.
        if (UniqueNormalIndex.Count == 0) ResetUniqueNormalIndex();
        var index = Stage.Current.Dice.Pick(UniqueNormalIndex);
        // Removes the value, not the position: 2 out of [0, 2, 4] leaves [0, 4].
        UniqueNormalIndex.Remove(index);
        return NormalList.Value[index];
    }
}
