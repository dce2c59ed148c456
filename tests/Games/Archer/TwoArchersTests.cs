/*
 * Puts two archers into one scene and checks that bows, eyes, crosshairs and arrows don't mix. The
 * constructor first waits for the controller's link, then builds and loads the scene, and returns
 * once both bows can shoot. The static instances and the controller belong to the left archer, so
 * the right one is reached through his own references and turned through PlayerAim.Second. Places
 * are compared in two measures: metres in the world and shares of the window's width.
 */
using System.Numerics;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Game.Tuning;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Staging;

namespace Fletchwise.Games.Tests.Archer;

/// <summary>Two archers side by side in one scene, each in a half of the window. The controller is the left one's.</summary>
public sealed class TwoArchersTests : IDisposable
{
    /// <summary>
    /// Serves both to place the right archer and to check where his arrow leaves, so the two stay
    /// in step.
    /// </summary>
    private const float ApartMeters = 6;

    private readonly GameStage game = new(new GameStart { Scene = "Canvas", IsStandalone = true });
    private readonly Marksman left, right;

    public TwoArchersTests()
    {
        game.Wait(static () => BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess }, 30);
        (Marksman? Left, Marksman? Right) pair = default;
        // The archers are made inside the scene's builder, which runs when the scene loads. They
        // pass through a local because a lambda can't assign readonly fields.
        game.Stage.Scenes.Add("Pair", () =>
        {
            ShotBounds.Build();
            pair = (Stand(0), Stand(1));
            _ = new GameObject("Canvas", new RectTransform())
            {
                With = [new Canvas(), new CanvasScaler()],
                Children = [ArcherCanvas.SignsOf(pair.Left), ArcherCanvas.SignsOf(pair.Right)],
            };
        });
        game.Load("Pair");
        SimulateMouseController.ins?.RemoveOpenLocker(SimulateMouseController.NotGame);
        (left, right) = (pair.Left!, pair.Right!);
        // The tests shoot at once, so both bows have to be ready first.
        game.Wait(() => left.Bow.IsCanShoot() && right.Bow.IsCanShoot(), 10);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EachAimsAndShootsWithHisOwnBow()
    {
        Assert.Equal((left, left.Eye, left.Bow, left.CrossHair), (Marksman.ins, BowCamera.ins, ArmBow.ins, CrossHair.ins));
        game.Controller.AimAt(-12, 0);
        // Put in before the turn, so that nothing else moves the second aim afterwards.
        PlayerAim.Second.Controller = new Still();
        PlayerAim.Second.TurnTo(Rotation.Euler(-3, 9));
        game.Advance(2);
        Assert.Equal((-12, 9), (MathF.Round(YawOf(left.Eye.Transform)), MathF.Round(YawOf(right.Eye.Transform))));
        // Each has half of the window. Left aims to his left and so lies in the first quarter;
        // right aims to his right and lies in the last.
        Assert.InRange(MarkOf(left), 0, 0.25f);
        Assert.InRange(MarkOf(right), 0.75f, 1);

        game.Controller.Shoot();
        game.Advance(0.4f);
        var first = Assert.Single(Arrow.arrowSet);
        Assert.Equal((left.Bow, -12), (first.armBow, MathF.Round(YawOf(first.Transform))));
        // The shot spends only the left bow, and only the left eye follows an arrow.
        Assert.Equal((false, true), (left.Bow.IsCanShoot(), right.Bow.IsCanShoot()));
        Assert.Equal((true, false), (left.Eye.isArrowFollowing, right.Eye.isArrowFollowing));

        // The controller shoots for the left archer, so the right bow is fired by a direct call.
        right.Bow.ADS_fire(bAddCount: false);
        game.Advance(0.1f);
        var second = Arrow.arrowSet[^1];
        Assert.Equal((right.Bow, 9), (second.armBow, MathF.Round(YawOf(second.Transform))));
        Assert.Equal(ApartMeters, second.shootOutPosition.X - first.shootOutPosition.X, 0.01f);
        game.Wait(() => first.isHit && second.isHit, 10);
        // They aim away from each other, so the arrows must end outside the lines x = 0 and x = 6
        // on which the archers stand.
        Assert.True(first.Transform.Position.X < 0 && second.Transform.Position.X > ApartMeters);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void DevelopersSeeTheBareTurnBesideTheCrosshair()
    {
        var bare = MultipleCrossHair.Build()!.Transform.Children[0].GameObject.Need<Image>();
        game.Controller.AimAt(-12, 0);
        game.Advance(0.1f);
        // Shortly after the turn the bare mark is already more than 20 pixels ahead of the
        // crosshair, which glides after it; two seconds later they meet within 3.
        Assert.True(bare.Rect.Position.X < left.CrossHair!.image.Rect.Position.X - 20);
        game.Advance(2);
        Assert.Equal(left.CrossHair.image.Rect.Position.X, bare.Rect.Position.X, 3f);
    }

    /// <summary>
    /// Place 0 stands at x = 0 with the left half of the window, place 1 at x = 6 with the right.
    /// Dividing by 2f keeps the half, where whole numbers would give 0 for both.
    /// </summary>
    private static Marksman Stand(int place) => ArcherRig.Build(new ArcherPlace
    {
        FieldOfViewDegrees = 55, At = new(place * ApartMeters, 0, 0), Viewport = new(place / 2f, 0, 0.5f, 1),
    }, PlayerAim.Of(place));

    /// <summary>A second controller that nobody moves.</summary>
    private sealed class Still : IHeldController
    {
        public bool IsLinked => true;
        public bool ThrowsLight => false;
        public void Centre() { }
    }

    /// <summary>
    /// Brings the yaw into a signed range, so that a turn to the left reads -12 and not 348.
    /// </summary>
    private static float YawOf(Transform thing) => Rotation.Signed(thing.Euler.Y);

    /// <summary>Where his crosshair lies, in shares of the window's width.</summary>
    private float MarkOf(Marksman archer)
    {
        // A hidden crosshair could still have a position, so it must be visible before its place
        // counts.
        Assert.True(archer.CrossHair is { visiable: true });
        return archer.CrossHair.image.Rect.Position.X / game.Stage.Screen.Width;
    }
}
