using Fletchwise.Content.Models;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Rules;
using Model = Fletchwise.Content.Models.Fruit;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>What fruits look like. Within a wave no common one comes twice.</summary>
public sealed class FruitTypeList
{
    private static readonly string[] juices = ["#F0453C", "#FF9A2E", "#F24B55", "#FFDF3A", "#9A4FD0"];

    private static readonly Lazy<FruitLook[]> common =
        new(static () => [.. Model.Common.Zip(juices, static (model, juice) => new FruitLook(model, juice))]);

    private static readonly Lazy<FruitLook[]> special = new(static () =>
    [
        new(Model.Bomb, "#3A3A40"), new(Model.FrozenBanana, "#BFEBFF"), new(Model.Pomegranate, "#D8163A"),
        new(Model.RainbowApple, "#FF7AD0"),
    ]);

    private readonly List<int> uniqueNormalIndex = [];

    /// <summary>Takes a while: not for the main thread.</summary>
    public static void Prepare() => _ = (common.Value, special.Value);

    public void ResetUniqueNormalIndex()
    {
        uniqueNormalIndex.Clear();
        for (var i = 0; i < common.Value.Length; i++) uniqueNormalIndex.Add(i);
    }

    public FruitLook GetFruit(FruitType type)
    {
        if (type != FruitType.Normal) return special.Value[(int)type - 1];
        if (uniqueNormalIndex.Count == 0) ResetUniqueNormalIndex();
        var place = Stage.Current.Dice.Whole(0, uniqueNormalIndex.Count);
        var index = uniqueNormalIndex[place];
        uniqueNormalIndex.RemoveAt(place);
        return common.Value[index];
    }
}
