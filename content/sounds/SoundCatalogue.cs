/*
 * Ties each sound path to a mix role and to a recipe, a function that takes a Dice and returns a
 * Signal. The recipes live in sibling classes such as Archery, Debris and Loops; here they are
 * only chosen and given their numbers. A recipe that needs nothing but the dice is named directly,
 * while one with more parameters is wrapped in a lambda that fixes them, so Archery.Shoot serves
 * several bows by pitch and thump alone. Countdown takes no dice, hence the discarded argument.
 * One recipe may stand under several paths, as Debris.Explosion does, so changing it changes each
 * of those sounds.
 */
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;
using static Fletchwise.Engine.Sound.MixRole;

namespace Fletchwise.Content.Sounds;

/// <summary>Every sound of the game, by the path that it is asked for.</summary>
public static class SoundCatalogue
{
    /// <summary>
    /// Built once, when the class is initialised; later reads return the same list. Paths are keys,
    /// so even an odd spelling must stay unless whoever asks for it changes too. Set isSeamless
    /// only for a recipe whose end runs into its start, as Firearms.Fuse does with Loop and
    /// AddAround; Monsters.Frost fades at both ends and goes without it. In the Hunt entries the
    /// animal is an argument, so it draws from the dice before the horn does. The Bullseye row
    /// counts from zero and adds one: "g5" gives Bullseye_1 playing "g5:2", "g6" gives Bullseye_6,
    /// and reordering the notes reassigns the paths.
    /// </summary>
    public static IReadOnlyList<Clip> All { get; } =
    [
        // Shared
        new("Audios/btn", Button, Jingles.Button),
        new("Audios/tick", Button, Jingles.Tick),
        new("Audios/win", Cue, Jingles.Win),
        new("Audios/shoot", Shot, dice => Archery.Shoot(dice, pitch: 1, thump: 1), takes: 3),
        new("Audios/draw", Small, Archery.Draw, takes: 3),
        new("Audios/flight", Small, Archery.Flight, takes: 2),
        new("Audios/hit", Impact, Archery.HitStraw, takes: 4),
        new("Audios/gun_shoot", Blast, dice => Firearms.Pistol(dice, Place.Field, 0.5), takes: 3),
        new("Audios/be_loaded", Small, Firearms.Loaded),
        new("Audios/喝彩", Crowd, dice => Spectators.Cheer(dice, joy: 1), takes: 4),
        new("Audios/喝彩/ten", Crowd, dice => Spectators.Cheer(dice, joy: 2.2), takes: 3),
        new("Audios/喝倒彩", Crowd, Spectators.Boo),
        new("Audios/Other/letgo", Cue, dice => Jingles.Line(dice, "d4:2 g4:4", 0.13, Instruments.Horn)),
        new("Audios/Other/Rings", Cue, dice => Jingles.Line(dice, "d6 g6:4", 0.09, Instruments.Chime)),
        new("Audios/Other/GoHareHunt", Cue, dice => Jingles.Hunt(dice, "g4:2 b4 d5:3", Jingles.Hops(dice), 0.8)),
        new("Audios/Other/GoPheasuntHunt", Cue, dice => Jingles.Hunt(dice, "d4 g4 b4:2 g4:3", Animals.Pheasant(dice), 0.7)),
        new("Audios/Other/GoWolfHunt", Cue, dice => Jingles.Hunt(dice, "e3:3 b3:5", Animals.Howl(dice), 0.35)),

        // Hunts
        new("Audios/Animal/arrow_flight", Small, Archery.Rush, takes: 3),
        new("Audios/Animal/arrow_enter", Impact, Archery.HitHide, takes: 3),
        new("Audios/Animal/rabbit_injured2", Call, Animals.Rabbit),
        new("Audios/Animal/bird_injured", Call, Animals.Pheasant),
        new("Audios/Animal/wolf_injured", Call, Animals.WolfHurt),
        new("Audios/Animal/wolf_die", Call, Animals.WolfDown),
        new("Audios/Animal/man_injured", Call, Animals.ManHurt),

        // Wave defence
        new("Voice/Arrow/Shoot", Shot, dice => Archery.Shoot(dice, pitch: 1.25, thump: 0.8), takes: 3),
        new("Voice/Arrow/Hit", Impact, Archery.HitWood),
        new("Voice/Enemy/Hitted", Call, Monsters.Hurt, takes: 4),
        new("Voice/Enemy/Attack", Impact, Monsters.Attack, takes: 3),
        new("Voice/Enemy/joke_1", Call, dice => Monsters.Taunt(dice, 210, 0.13, 1, 1.2, 1, 1.35, 1.1)),
        new("Voice/Enemy/joke_2", Call, dice => Monsters.Taunt(dice, 160, 0.2, 1, 0.9, 1.3, 0.8)),
        new("Voice/Enemy/joke_3", Call, dice => Monsters.Taunt(dice, 260, 0.1, 1, 1, 1, 1, 0.8, 0.8, 0.7)),
        new("Voice/Enemy/joke_4", Call, dice => Monsters.Taunt(dice, 185, 0.16, 0.8, 1, 1.25, 1.5, 1.5)),
        new("Voice/Enemy/armor_shield", Impact, dice => Debris.Armour(dice, 520, fall: 0.5, wood: 1)),
        new("Voice/Enemy/armor_axe", Impact, dice => Debris.Armour(dice, 830, fall: 0.35, wood: 0.8)),
        new("Voice/Enemy/armor_spear", Impact, dice => Debris.Armour(dice, 1150, fall: 0.25, wood: 1.4)),
        new("Voice/StageProperty/Balloon_Trigger", Impact, Debris.Balloon, takes: 2),
        new("Voice/StageProperty/Barrel_Trigger", Blast, Debris.Explosion),
        new("Voice/StageProperty/Ice_Trigger", Cue, Monsters.Freeze),
        new("Voice/StageProperty/Ice_Hit", Small, Monsters.Frost),
        new("Voice/StageProperty/Turret_Attack", Shot, Archery.Crossbow),
        new("Voice/StageProperty/Dart_Hit", Impact, Archery.HitSoft, takes: 2),
        new("Voice/Process/Change", Cue, Jingles.NextWave),
        new("Voice/Process/Success", Cue, dice => Jingles.Line(dice, "d4 g4 b4 d5:2 b4 d5+g5:5", 0.13, Instruments.Horn)),
        new("Voice/Process/Defeat", Cue, dice => Jingles.Line(dice, "g4:2 f#4:2 d4:2 a#3+d4:6", 0.15, Instruments.Horn)),
        new("Process/Broken", Blast, Debris.Wall),

        // Duck hunt
        new("DuckHunter/Audios/Shoot", Shot, dice => Archery.Shoot(dice, pitch: 1.1, thump: 0.9), takes: 3),
        new("DuckHunter/Audios/DuckHit", Call, Animals.DuckHit, takes: 3),
        new("DuckHunter/Audios/HiddenDuck", Call, Animals.HiddenDuck, takes: 4),
        new("DuckHunter/Audios/Heart", Small, Animals.Heart),
        new("DuckHunter/Audios/Splash", Small, Arcade.Splash, takes: 2),
        new("DuckHunter/Audios/DogTaunt", Call, Animals.DogTaunt),
        new("DuckHunter/Audios/DogHappy", Call, Animals.DogHappy),
        new("DuckHunter/Audios/GameStart", Cue, dice => Jingles.Line(dice, "g4 g4 d5 b4 e5 d5:4", 0.13, Instruments.Marimba)),
        new("DuckHunter/Audios/GameOver", Cue, dice => Jingles.Line(dice, "d5 b4 a4 g4 - e4:4", 0.16, Instruments.Marimba)),
        new("DuckHunter/Audios/GamePass", Cue, dice => Jingles.Line(dice, "b4 d5 g5 - a5 b5:4", 0.12, Instruments.Marimba)),
        new("DuckHunter/Audios/FullScore", Cue, dice => Jingles.Line(dice, "g5 b5 d6 g6 d6 g6 b6:6", 0.09, Instruments.Chime)),

        // Fruit game
        new("FruitMaster/Audios/FruitSmash_1", Impact, dice => Arcade.Smash(dice, firm: 1)),
        new("FruitMaster/Audios/FruitSmash_2", Impact, dice => Arcade.Smash(dice, firm: 0.75)),
        new("FruitMaster/Audios/FruitSmash_3", Impact, dice => Arcade.Smash(dice, firm: 0.55)),
        new("FruitMaster/Audios/BombExplode", Blast, Debris.Explosion),
        new("FruitMaster/Audios/ArrowFire_1", Shot, dice => Archery.Shoot(dice, pitch: 1.15, thump: 0.8)),
        new("FruitMaster/Audios/ArrowFire_2", Shot, dice => Archery.Shoot(dice, pitch: 1.22, thump: 0.8)),
        new("FruitMaster/Audios/GunFire_1", Blast, dice => Firearms.Pistol(dice, Place.Room, 0.3)),
        new("FruitMaster/Audios/GunFire_2", Blast, dice => Firearms.Pistol(dice, Place.Room, 0.4)),
        new("FruitMaster/Audios/Fuse", Small, Firearms.Fuse, isSeamless: true),
        new("FruitMaster/Audios/CannonFire", Blast, Firearms.Cannon),
        // Each one in a row a step higher.
        .. ((string[])["g5", "a5", "b5", "d6", "e6", "g6"]).Select(static (note, i) => new Clip(
            $"FruitMaster/Audios/Bullseye_{i + 1}", Cue, dice => Jingles.Line(dice, note + ":2", 0.09, Instruments.Chime))),
        new("FruitMaster/Audios/LooseLife", Cue, Arcade.LoseLife),
        new("FruitMaster/Audios/GameOver", Cue, dice => Jingles.Line(dice, "b4 g4 e4 c4:2 d4 g3:5", 0.14, Instruments.Marimba)),

        // Space game
        new("Hyperspace/Audios/Shooting", Shot, Arcade.Laser, takes: 2),
        new("Hyperspace/Audios/Broken", Impact, Arcade.DiscBreaks, takes: 3),
        new("Hyperspace/Audios/Miss", Small, Arcade.Miss),
        new("Hyperspace/Audios/Start_1", Cue, _ => Arcade.Countdown(392, 0.3)),
        new("Hyperspace/Audios/Start_2", Cue, _ => Arcade.Countdown(392, 0.3)),
        new("Hyperspace/Audios/Start_3", Cue, _ => Arcade.Countdown(784, 0.9)),

        // Shooting simulator
        new("Audio/音效/手枪射击1", Shot, dice => Firearms.Pistol(dice, Place.Range, 0.6), takes: 3),
        new("Audio/音效/步枪射击", Shot, dice => Firearms.Rifle(dice, Place.Range, 0.7), takes: 3),
        new("Audio/音效/手枪没子弹", Small, Firearms.Empty),
        new("Audio/音效/上膛", Small, Firearms.Chamber),
        new("Audio/音效/装卸弹匣", Small, Firearms.Magazine),
        new("Audio/GunShot/Pistol_01_Fire_01_SFX", Shot, Firearms.FarPistol),
        new("Effects/GlassBreak", Impact, Debris.Glass),
        new("Effects/SteelRing", Impact, Debris.Steel, takes: 3),
        new("Effects/PadHit", Impact, Debris.Pad, takes: 3),
        new("Effects/FigureFalls", Impact, Debris.Figure, takes: 2),

        // Single calls over the ambience
        new("Ambience/bird", Small, Animals.Bird, takes: 5),
        new("Ambience/frog", Small, Animals.Frog, takes: 4),
        new("Ambience/owl", Small, Animals.Owl),
        new("Ambience/howl", Small, Animals.Howl),

        // Loops
        new("Ambience/meadow", Ambience, Loops.Meadow, isSeamless: true),
        new("Ambience/lake", Ambience, Loops.Lake, isSeamless: true),
        new("Ambience/crowd", Ambience, Spectators.Murmur, isSeamless: true),
        new("Ambience/night_forest", Ambience, Loops.NightForest, isSeamless: true),
        new("Ambience/winter_night", Ambience, Loops.WinterNight, isSeamless: true),
        new("Ambience/space", Ambience, Loops.DeepSpace, isSeamless: true),
        new("Ambience/indoor_range", Ambience, Loops.IndoorRange, isSeamless: true),
        new("Music/menu", Music, Loops.MenuMusic, isSeamless: true),
        new("Music/arcade", Music, Loops.ArcadeMusic, isSeamless: true),
        new("Audio/音效/背景音效/bgm1", Music, Loops.SimulatorMusic, isSeamless: true),
    ];
}
