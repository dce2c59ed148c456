/*
 * Registers the fruit game and puts its scene together. AddTo hands over two callbacks: Prepare,
 * which gets the costly meshes ready, and Build, which makes the objects. Build creates the
 * camera, the screens, the cannon and the field first, because GamingManager takes them as
 * init-only properties, and OverallLogics in turn needs the manager and the menu. The meshes are
 * static and lazy, so one set serves each later build of the scene.
 */
using System.Numerics;
using Fletchwise.App.Sound;
using Fletchwise.Content.Models;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Fruit.Flying;
using Fletchwise.Games.Fruit.Screens;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Fruit;

/// <summary>The scene "FruitMaster": a bay, and a pirate boat on balloons that shoots fruit.</summary>
public static class FruitScene
{
    private const int OrderOfMenu = 30;
    private const float FieldOfViewDegrees = 50, BoatSize = 3.2f, CannonSize = 6, BalloonSize = 22;

    /// <summary>
    /// Built at the first read of Value and then kept. Lazy lets just one thread do the building,
    /// so Prepare may read it on a worker thread.
    /// </summary>
    private static readonly Lazy<Mesh> boat = new(static () => PirateBoat.Build().ToMesh());
    private static readonly Lazy<Mesh> barrel = new(static () => Cannon.Barrel().ToMesh());
    private static readonly Lazy<Mesh> carriage = new(static () => Cannon.Carriage().ToMesh());

    // Pale: what is round and full of colour is fruit.
    private static readonly string[] colors = ["#F5C6C2", "#FBE3B4", "#B9DFF0", "#CBE6BF"];

    /// <summary>
    /// Balloon i hangs at knot i, so colors needs at least as many entries as knots; with fewer,
    /// BuildCannon would run past the end of the array.
    /// </summary>
    private static readonly Lazy<Mesh[]> balloons =
        new(static () => Array.ConvertAll(colors, static color => Balloon.Build(color).ToMesh()));

    // Where they are tied to the boat, in its own metres, and how long their cords are.
    private static readonly Vector3[] knots =
        [new(-4.4f, 5.0f, 0.4f), new(4.3f, 5.4f, 0.2f), new(-3.0f, 7.6f, -0.6f), new(3.1f, 8.0f, -0.4f)];

    public static void AddTo(Stage stage)
    {
        FruitCard.Add();
        stage.Scenes.Add("FruitMaster", Build, Prepare);
    }

    /// <summary>
    /// Done only when both the scenery and the meshes are; Task.Run keeps the building of the
    /// meshes off the calling thread.
    /// </summary>
    private static Task Prepare() => Task.WhenAll(BayPlace.Scenery.Ready, Task.Run(static () =>
    {
        FruitTypeList.Prepare();
        ArrowBehavior.Prepare();
        // Reading the values is what builds the meshes here, before Build needs them.
        _ = (boat.Value, barrel.Value, carriage.Value, balloons.Value);
    }));

    private static void Build()
    {
        BayPlace.Scenery.Build("Bay");
        // Kept in variables because the camera's object and the game's rules must share the same
        // instances.
        var (eye, ice, jolt) = (new Camera { FieldOfViewDegrees = FieldOfViewDegrees }, new Frost(), new Jolt());
        _ = new GameObject("Main Camera")
        {
            Tag = Camera.MainTag, With = [eye, ice, jolt, new Music(AudioManager.BackgroundMusic)],
        };
        _ = new GameObject("CameraToLook") { With = [new CameraToLook { onlyParseRotation = true }] };

        var menu = new FruitMenu();
        var ui = GamingUI.Make();
        // Hidden until GamingManager.StartGame shows it; the menu comes first.
        ui.IsShown = false;
        _ = Sheets.Make("MenuUI", menu, Theme.Day, OrderOfMenu);
        var crosshair = new KdFruitMaster { Cam = eye };
        var (cannon, field) = (BuildCannon(), new FruitField());
        var (freeze, comboTime) = (new Freeze { Ice = ice, Field = field }, new ComboTime { Field = field });
        var manager = new GamingManager
        {
            Cam = eye, Jolt = jolt, Cannon = cannon, Field = field, Waves = new Waves(cannon, field), Freeze = freeze,
            ComboTime = comboTime, UI = ui, Crosshair = crosshair,
        };
        _ = new GameObject("GameManager")
        {
            With = [crosshair, manager, freeze, comboTime, new ArclumeManager(),
                new OverallLogics { Manager = manager, Menu = menu }],
        };
    }

    /// <summary>It turns its muzzle to the player, and carries the boat that carries it.</summary>
    private static CannonController BuildCannon()
    {
        var surface = Surfaces.Solid();
        // A child of the barrel, in the barrel's own measure, so the place where fruit starts
        // follows each turn of the gun.
        var firingPoint = new GameObject("FiringPoint") { At = Cannon.Muzzle };
        var cannon = new CannonController { FiringPoint = firingPoint.Transform };
        var fire = new CannonFireBehavior { CannonParent = cannon };
        var hiss = new SoundSource { Clip = AudioManager.GetFuseSound(), IsLoop = true };
        var gun = new GameObject("Barrel")
        {
            With = [new MeshRenderer(barrel.Value, surface), fire, hiss,
                new Fuse { CannonParent = cannon, Barrel = fire, Hiss = hiss }],
            Children = [firingPoint],
        };
        // The deck point, scaled by 3.2, lands at -Trunnion * 6, just where the carriage has its
        // origin, so a change of either size keeps the carriage on the deck. The balloons are
        // children of the boat and inherit its scale: 22 / 3.2 = 6.875, times 3.2, is 22 again.
        var ship = new GameObject("PirateBoat")
        {
            At = -(PirateBoat.Deck * BoatSize) - Cannon.Trunnion * CannonSize, Scaled = new(BoatSize),
            With = [new MeshRenderer(boat.Value, surface)],
            Children = [.. knots.Select((knot, i) => new GameObject("Balloon")
            {
                At = knot, Scaled = new(BalloonSize / BoatSize), With = [new MeshRenderer(balloons.Value[i], surface)],
            })],
        };
        // The fixed tilt and half turn belong to Mount, so whatever moves the barrel itself works
        // relative to them.
        _ = new GameObject("Cannon")
        {
            With = [cannon],
            Children =
            [
                ship,
                new GameObject("Carriage")
                {
                    At = -Cannon.Trunnion * CannonSize, Turned = new(0, 180, 0), Scaled = new(CannonSize),
                    With = [new MeshRenderer(carriage.Value, surface)],
                },
                new GameObject("Mount") { Turned = new(-18, 180, 0), Scaled = new(CannonSize), Children = [gun] },
            ],
        };
        return cannon;
    }
}
