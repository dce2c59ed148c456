using System.Numerics;
using Fletchwise.Vision.Cameras;
using LuInfraredLocate.Vek;
using UnscentedKalmanFilter;

namespace Fletchwise.Vision.Tests;

public sealed class LightFollowingTests
{
    private readonly CameraPicture picture = new CameraPicture().Resize(320, 240);
    private readonly FixedCamera camera = new();
    private readonly InfraredLocate locate;

    public LightFollowingTests() => locate = new InfraredLocate(camera, new ScreenMap(camera));

    [Theory]
    [InlineData(0.93f, 0.66698f)]
    [InlineData(0.8f, 0.54881f)]
    [InlineData(0.2f, 0.2f)] // no halo any more
    [InlineData(1.2f, 1)]
    public void AHaloIsLessBrightThanItsLight(float light, float halo)
        => Assert.Equal(halo, InfraredLocate.HaloOf(light), 0.00001f);

    [Fact]
    public void TheNextPlaceIsExpectedMoreAndMoreSurely()
    {
        var filter = new UKF();
        var gains = new double[4];
        for (var i = 0; i < gains.Length; i++)
        {
            var before = filter.State;
            filter.Update(before + 1);
            gains[i] = Math.Round(filter.State - before, 3);
        }
        Assert.Equal([0.917, 0.486, 0.339, 0.269], gains);

        var estimation = new SimpleLocationEstimation(0.5f);
        float[] expected = [0, 10, 20, 39.17f];
        for (var i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], estimation.Update(new Vector2(10 * i, 0)).X, 0.01f);
    }

    [Theory]
    [InlineData(16, 19)]
    [InlineData(15, 0)]
    public void AKnownLightIsHeldForAWhileInTheDark(int seen, int held)
    {
        Light(100, 100, 3);
        for (var i = 0; i < seen; i++) Assert.NotNull(locate.InfraredUpdate(picture)[0].ScreenUV);
        picture.Pixels.Clear();
        for (var i = 0; i < held; i++) Assert.NotNull(locate.InfraredUpdate(picture)[0].ScreenUV);
        Assert.Null(locate.InfraredUpdate(picture)[0].ScreenUV);
    }

    [Fact]
    public void ALoneLightJumpsToTheLargest()
    {
        Show((40, 40, 3));
        Show((40, 40, 3), (200, 100, 6));
        Assert.True(Vector2.Distance(new Vector2(200, 100), Place(0)) < 1);
    }

    [Fact]
    public void OfTwoLightsTheLargerIsTheFirst()
    {
        locate.SetSinglePoint(false);
        Show((40, 40, 3));
        Assert.Equal((false, true), (IsSeen(0), IsSeen(1)));
        Show((200, 100, 7));
        Assert.Equal((true, false), (IsSeen(0), IsSeen(1)));
        for (var i = 0; i < 20; i++) Show((40, 40, 3), (200, 100, 7));
        Assert.Equal((200, 40), (MathF.Round(Place(0).X), MathF.Round(Place(1).X)));
    }

    /// <summary>For 200 minutes two lights go their ways, meet and part: each is always found again with its own name.</summary>
    [Fact]
    public void LightsThatCrossAreNotLost()
    {
        locate.SetSinglePoint(false);
        var wrongInARow = 0;
        for (var i = 0; i < 200 * 60 * 30; i++)
        {
            var large = Way(i / 30f, 0.31f, 0.47f);
            var small = Way(i / 30f, 0.23f, 0.59f);
            Show(((int)large.X, (int)large.Y, 5), ((int)small.X, (int)small.Y, 3));
            var isRight = IsSeen(0) && IsSeen(1) && Vector2.Distance(large, Place(0)) < 25
                && Vector2.Distance(small, Place(1)) < 25;
            wrongInARow = isRight ? 0 : wrongInARow + 1;
            Assert.True(wrongInARow < 60, $"{i}: {large} is at {Place(0)}, {small} at {Place(1)}");
        }

        static Vector2 Way(float seconds, float x, float y)
            => new(160 + 120 * MathF.Sin(seconds * x), 120 + 90 * MathF.Sin(seconds * y));
    }

    private bool IsSeen(int spot) => locate.InfraredSpots[spot].CameraLocation is not null;

    private Vector2 Place(int spot) => locate.InfraredSpots[spot].CameraLocation ?? default;

    private void Show(params ReadOnlySpan<(int X, int Y, int Radius)> lights)
    {
        foreach (var (x, y, radius) in lights) Light(x, y, radius);
        locate.InfraredUpdate(picture);
        foreach (var (x, y, radius) in lights) Light(x, y, radius, 0);
    }

    private void Light(int x, int y, int radius, byte brightness = 255)
    {
        for (var row = -radius; row <= radius; row++)
        {
            var half = (int)MathF.Sqrt(radius * radius - row * row);
            picture.Row(y + row).Slice(x - half, 2 * half + 1).Fill(brightness);
        }
    }
}
