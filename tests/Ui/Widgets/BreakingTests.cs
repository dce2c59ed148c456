/*
 * Checks things that burst into pieces when pressed. The constructor supplies a main camera, Add
 * places a thing with a collider in front of it, and Press sends a pointer press at a given x.
 * Pieces counts the bodies on the stage; the template has none, so each body comes from a burst.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Widgets.Breaking;

namespace Fletchwise.Ui.Tests.Widgets;

public sealed class BreakingTests : IDisposable
{
    private static readonly Template piece = new("Piece", static () => new GameObject("Piece"));

    private readonly Stage stage = new();

    public BreakingTests() => _ = new GameObject("Camera") { Tag = Camera.MainTag, With = [new Camera()] };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AThingBurstsOnlyWhenItIsPressed()
    {
        var thing = Add(new ExplosionEffect { debrisTemplates = [piece], fadeOutTime = 1 });
        Press(50);
        var lid = Shown.Component(new Box(), 100, 100);
        Press(640);
        // The first press missed the thing, and the second was caught by the box lying over it.
        Assert.Equal(0, Pieces);
        lid.Canvas?.GameObject.Destroy();

        Press(640);
        Assert.Equal(15, Pieces);
        Assert.All(stage.FindAll<Body>(), static body => Assert.NotEqual(Vector3.Zero, body.Velocity));

        stage.Advance(1.2f);
        // The pieces fade within a second, but the thing itself goes only later.
        Assert.Equal((0, true), (Pieces, thing.Exists()));
        stage.Advance(2);
        Assert.False(thing.Exists());
    }

    [Fact]
    public void ARobotBurstsOnceAndItsPiecesLieForAWhile()
    {
        var robot = Add(new RobotExplosion { debrisTemplates = [piece] });
        Press(640);
        Press(640);
        // The second press adds nothing to the 20 pieces of the first.
        Assert.Equal((20, true), (Pieces, robot.isExploded));
        stage.Advance(2.4f);
        Assert.Equal(20, Pieces);
        stage.Advance(0.8f);
        Assert.Equal(0, Pieces);
    }

    private int Pieces => stage.FindAll<Body>().Count;

    private static T Add<T>(T breakable) where T : Breakable
    {
        _ = new GameObject("Thing") { At = new(0, 0, 5), With = [new BoxCollider(), breakable] };
        return breakable;
    }

    private void Press(float x)
    {
        stage.Input.Move(new(x, 360));
        stage.Input.Press();
        // Pressed and released in separate frames, so both are noticed.
        stage.Step(1f / 60);
        stage.Input.Release();
        stage.Step(1f / 60);
    }
}
