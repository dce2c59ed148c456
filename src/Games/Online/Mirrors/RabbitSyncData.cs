/*
 * Carries a rabbit between machines with just the fields walkers share.
 */
using Fletchwise.Games.Hunt.Animals;

namespace Fletchwise.Games.Online.Mirrors;

internal sealed class RabbitSyncData : WalkerSyncData<Rabbit>;
