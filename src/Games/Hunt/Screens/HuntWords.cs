/*
 * Gives the hunt views their wording and icons, picked by the number of the animal type or, for
 * the lost hunt, by the type of the game mode.
 */
using Fletchwise.App.Texts;
using Fletchwise.Games.Hunt.Modes;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Hunt.Screens;

/// <summary>The three hunts, by the type of their animals.</summary>
internal static class HuntWords
{
    public const string Life = "HP";

    /// <summary>
    /// This array and the two below run in parallel: 0 is the hare, 1 the pheasant, 2 the wolf. An
    /// animalTypeID outside 0 to 2 throws, and a new hunt needs an entry at the same position in
    /// each.
    /// </summary>
    private static readonly string[] titles = ["HareHunt", "PheasuntHunt", "WolfHunt"];

    private static readonly string[] animals =
        ["game_challenge_surplus_rabbit", "game_challenge_surplus_pheasant", "game_challenge_surplus_wolf"];

    private static readonly Icon[] signs = [Icons.Rabbit, Icons.Pheasant, Icons.Wolf];

    /// <summary>
    /// Hands out the key itself, which the caller still has to look up.
    /// </summary>
    public static string TitleKey(int animalTypeID) => titles[animalTypeID];

    public static string AnimalsLeft(int animalTypeID) => TextAutoLanguage2.GetTextByKey(animals[animalTypeID]);

    public static string ArrowsLeft() => TextAutoLanguage2.GetTextByKey("game_challenge_surplus_arrow");

    public static string LastArrow() => TextAutoLanguage2.GetTextByKey("hunt_won_last_arrow");

    public static string Health(int hp, int hpMax) => $"{Life} {hp}/{hpMax}";

    /// <summary>Rabbits and pheasants run; wolves don't.</summary>
    public static string LostKey(ChallengeGameMode hunt) => hunt is WolfHuntGameMode ? "hunt_lost_wolves" : "hunt_lost";

    public static Icon Sign(int animalTypeID) => signs[animalTypeID];
}
