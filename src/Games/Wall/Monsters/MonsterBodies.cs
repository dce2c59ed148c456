/*
 * Builds the monsters' game objects and registers a builder for each with a TemplateSet. AddTo
 * pairs the names in EnemyPool with numbers for look and weapon, and Build puts together the
 * renderer, armour, colliders, effects and the Enemy that steers them. Sculpted bodies and armour
 * meshes are lazy and shared by all monsters, while skin, armour components and effects are made
 * anew in each Build. Prepare only forces the lazy models early; without it the first Build that
 * needs one makes it.
 */
using System.Numerics;
using Fletchwise.App.Animation;
using Fletchwise.App.Playing;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Animation;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall.Monsters;

/// <summary>The four bodies that monsters come in.</summary>
internal static class MonsterBodies
{
    /// <summary>They are giants: the field is as deep as a stadium.</summary>
    public const float Size = 4.4f;

    /// <summary>
    /// The first three stand in the order of the weapon numbers, and the flag bearer must stay
    /// last, since AddTo finds it by the array's length.
    /// </summary>
    private static readonly MonsterLook[] looks =
        [MonsterLook.Swordsman, MonsterLook.Axeman, MonsterLook.Spearman, MonsterLook.FlagBearer];

    /// <summary>
    /// Indexed by weapon number less one.
    /// </summary>
    private static readonly string[] sounds = ["Voice/Enemy/armor_shield", "Voice/Enemy/armor_axe", "Voice/Enemy/armor_spear"];

    // Thirty of them stand on the plain at once, most of them as high as a thumb.
    private static readonly Lazy<Creature>[] creatures = Array.ConvertAll(looks, static look => new Lazy<Creature>(
        () => new Creature(coarseness => Monster.Sculpt(look, coarseness), (5, 1.5f), (8, 2.3f))));

    /// <summary>
    /// In the order of MonsterArmour.Pieces, so that one index in Build gives a piece's mesh and
    /// its bone.
    /// </summary>
    private static readonly Lazy<Mesh>[] armour =
        Array.ConvertAll(MonsterArmour.Pieces, static piece => new Lazy<Mesh>(() => piece.Build().ToMesh()));

    /// <summary>Models them all; worth calling early from another thread.</summary>
    public static void Prepare()
    {
        // A Lazy runs its factory only once even when threads meet, so a Build that asks for a
        // creature in the meantime waits for it instead of sculpting another.
        Parallel.ForEach(creatures, static creature => _ = creature.Value);
        foreach (var piece in armour) _ = piece.Value;
    }

    public static void AddTo(TemplateSet templates)
    {
        for (var i = 0; i < EnemyPool.Bodies.Length; i++)
        {
            // A copy for each turn, because the lambda captures the variable: i is shared by the
            // whole loop, and a builder run later would see its final value.
            var weapon = i + 1;
            templates.Add(EnemyPool.Bodies[i], () => Build(weapon, weapon));
        }

        // It never strikes.
        templates.Add(EnemyPool.FlagBearer, () => Build(looks.Length, 1));
    }

    /// <summary>
    /// Both numbers count from 1. The weapon picks the armour sound and the state graph, of which
    /// there are three, so the flag bearer, look 4, borrows weapon 1.
    /// </summary>
    private static GameObject Build(int look, int weapon)
    {
        var (girth, stretch) = (looks[look - 1].Girth, looks[look - 1].Stretch);
        var fur = Fur(looks[look - 1]);
        var rings = new GameObject("rings")
        {
            At = new(0, Monster.EyeHeight * stretch, 0.4f), IsSwitchedOn = false, With = [Effects.GoldRing(9)],
        };
        var skin = Surfaces.Living(new(5, 7), 0.12f);
        var renderer = new CreatureRenderer(creatures[look - 1].Value, skin);
        var worn = new WornArmour[armour.Length];
        var pieces = new GameObject[armour.Length];
        for (var i = 0; i < worn.Length; i++)
        {
            var hold = new BoneFollower { Bone = MonsterArmour.Pieces[i].Bone };
            // The piece must get the same BoneFollower that hangs on its object: PutOn enables it
            // to follow the bone, and FlyOff disables it so that the piece can fall freely.
            worn[i] = new WornArmour(hold) { Sound = sounds[weapon - 1] };
            // Stays off until Enemy.Init puts on the first hp - 1 pieces; with 3 lives these are
            // pieces 0 and 1.
            pieces[i] = new GameObject("Piece")
            {
                IsSwitchedOn = false, Scaled = new(girth, stretch, girth),
                // Its wearer's shadow is large enough for both.
                With = [new MeshRenderer(armour[i].Value, skin) { CastsShadow = false }, hold, worn[i]],
            };
        }

        var enemy = new Enemy
        {
            Anim = new StateMachine { Layers = [MonsterStates.Graphs[weapon - 1]] },
            Head = new SphereCollider { Centre = new(0, (Monster.EyeHeight + 0.08f) * stretch, 0.06f), Radius = 0.42f },
            Body = new CapsuleCollider { Centre = new(0, 0.5f * stretch, 0), Radius = 0.46f * girth, Height = 1.0f * stretch },
            Voice = new SoundSource(), Glow = new HitGlow(skin), Armour = worn, SlowEffect = Frost().Transform,
            DeadEffect = fur.Transform, HeadEffect = rings.Transform,
        };
        // The enemy only refers to its parts, so they have to be attached here as well. Its Init
        // replaces this scale to suit the lives: with 3 of them, 4.4 * (1 + 0.045 * 2) = 4.796.
        return new GameObject("Enemy")
        {
            Layer = GameLayers.Enemy, Scaled = new(Size),
            With = [renderer, enemy.Anim, enemy.Head, enemy.Body, enemy.Voice, enemy.Glow, enemy],
            Children = [new GameObject("ArmorTrans") { Children = pieces }, enemy.SlowEffect.GameObject, fur, rings],
        };
    }

    private static GameObject Fur(MonsterLook look) => new("fur")
    {
        At = new(0, 0.7f, 0), IsSwitchedOn = false,
        With =
        [
            new Particles
            {
                Burst = 34, Shape = QuadShape.Feather, Colors = [look.Skin, look.Dark, look.Belly], Size = 0.3f, LifeSeconds = 1,
                SpreadMeters = 1.6f, Drift = new(0, 4, 0), Scatter = 11, FallPerSecond = 15, Drag = 1.6f, Spin = 9,
            },
        ],
    };

    /// <summary>
    /// Loops until Enemy.ResetSpeed or ResetEnemy clears it. At 14 puffs a second that last 0.9
    /// seconds, about 12 or 13 hang in the air at once.
    /// </summary>
    private static GameObject Frost() => new("slow")
    {
        At = new(0, 0.7f, 0), IsSwitchedOn = false,
        With =
        [
            new Particles
            {
                PerSecond = 14, IsLooping = true, Shape = QuadShape.Puff, Colors = ["#F4FDFFC0", "#BFE9FFC0"], Size = 0.8f,
                LifeSeconds = 0.9f, SpreadMeters = 2.2f, Scatter = 0.6f, FallPerSecond = 2,
            },
        ],
    };
}
