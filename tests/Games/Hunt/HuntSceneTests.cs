/*
 * Checks what the player sees in a running hunt: the view of a spent arrow, and the air and
 * surroundings of day and night. xUnit builds the class anew for each case, so each starts with a
 * wolf hunt of its own, and Open changes to another mode where needed. A level has to be chosen
 * before there are animals to place or shots to follow.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Content.Places;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Physics;
using Fletchwise.Engine.Rendering;

namespace Fletchwise.Games.Tests.Hunt;

public sealed class HuntSceneTests : IDisposable
{
    private readonly Hunter hunter = new(GameTypes.WolfHunt);

    public void Dispose() => hunter.Dispose();

    [Theory]
    [InlineData("Oak", 3.4f)]
    [InlineData("Spruce", 1.9f)]
    [InlineData("Bushes", 0.4f)]
    public void AnArrowThatMissedIsSeen(string plant, float height)
    {
        hunter.Choose(1);
        // Takes the nearest plant of the kind that stands more than 20 meters ahead and within a
        // third of that distance to either side, so that it lies well within the line of fire.
        var nearest = hunter.Stage.FindAll<MeshCopies>().Where(copies => copies.Name == plant)
            .SelectMany(static copies => copies.Places)
            .Where(static each => (each.Position - MeadowPlace.Hunter) is { Z: > 20 } way && MathF.Abs(way.X) < way.Z / 3)
            .MinBy(static each => Vector3.Distance(each.Position, MeadowPlace.Hunter));
        var arrow = hunter.ShootAt(nearest.Position + new Vector3(0, height * nearest.Scale, 0));
        hunter.WaitFor(arrow);
        hunter.Game.Advance(0.5f);

        Assert.True(arrow.isHit);
        var eye = arrow.arrowCameraComp!.Transform.Position;
        var way = arrow.Head.Position - eye;
        var hits = new List<RayHit>();
        // The ray ends a meter short of the arrow's head, or the plant it sticks in would count as
        // being in the way.
        hunter.Stage.Space.CastAll(new Ray(eye, way.Unit()), hits, way.Length() - 1);
        Assert.Empty(hits);
    }

    [Fact]
    public void NobodyStandsBeforeTheLensThatShowsAHit()
    {
        hunter.Open(GameTypes.RabbitHunt);
        hunter.Choose(1);
        var (other, hit) = (hunter.Animals[0], hunter.Animals[1]);
        hit.Transform.Position = MeadowPlace.Hunter + new Vector3(0, 0, 16);
        // The other rabbit stands 4.5 meters before the one that is hit and slightly aside, about
        // where a camera looking back at the hit might go.
        other.Transform.Position = MeadowPlace.Hunter + new Vector3(0.6f, 0, 11.5f);
        var arrow = hunter.ShootAt(hit);
        hunter.WaitFor(arrow);
        hunter.Game.Advance(0.8f);

        Assert.True(hit.IsDead);
        Assert.InRange(Vector3.Distance(arrow.arrowCameraComp!.Transform.Position, other.Transform.Position), 2, 6);
    }

    [Fact]
    public void WhoClearsTheAirFindsItClearInTheNextHunt()
    {
        hunter.Choose(1);
        Assert.Equal(["NightElements"], Pieces());
        Assert.False(hunter.Stage.Find("Environment/NightElements/Cloud")?.IsActive);
        Assert.True(Air(hunter.Bow.Archer.Eye.Lens).IsRunning);

        hunter.Click("Fog");
        Assert.False(Air(hunter.Bow.Archer.Eye.Lens).IsRunning);
        Assert.False(Air(hunter.Miss().arrowCameraComp!.Lens!).Enabled);

        hunter.Open(GameTypes.RabbitHunt);
        // The choice made in the wolf hunt has to outlive its stage: the new mist has its daytime
        // distance of 25 meters, yet stays off.
        hunter.Game.Advance(0.1f);
        Assert.Equal(["DayElements"], Pieces());
        Assert.Equal((25, false), (Air(hunter.Bow.Archer.Eye.Lens).FromMeters, Air(hunter.Bow.Archer.Eye.Lens).Enabled));
    }

    private static Mist Air(Camera camera) => camera.Need<Mist>();

    private IEnumerable<string> Pieces() => hunter.Stage.Find("Environment")!.Transform.Children
        .Where(static piece => piece.GameObject.IsActive).Select(static piece => piece.GameObject.Name);
}
