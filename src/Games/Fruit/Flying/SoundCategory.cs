/*
 * Names the kinds of sound that the game can ask for.
 */
namespace Fletchwise.Games.Fruit.Flying;

public enum SoundCategory { FruitSmash, BombExplode, ArrowFire, CannonFire, None, GunFire }
