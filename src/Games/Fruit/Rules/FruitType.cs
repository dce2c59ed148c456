/*
 * Lists the fruits that GamingValues puts together into waves.
 */
namespace Fletchwise.Games.Fruit.Rules;

public enum FruitType { Normal, Bomb, FrozenBanana, ComboPomegranate, RainbowApple }
