/*
 * Checks how infrared lights are followed from picture to picture: which are controllers, which
 * are lamps, and which player each belongs to. Tests tell a story in calls of Show, each of which
 * draws discs, runs one update and wipes them again. The locator remembers earlier pictures, so
 * the order and number of calls are what is tested. With a single point only spot 0 is used;
 * otherwise spot 0 is the larger light and spot 1 the smaller. IsSeen and Place read the result of
 * the latest update.
 */
using System.Numerics;
using Fletchwise.Vision.Cameras;
using LuInfraredLocate.Vek;
using UnscentedKalmanFilter;

namespace Fletchwise.Vision.Tests;

public sealed class LightFollowingTests
{
    /// <summary>
    /// As large as the camera says it is, and dark between two calls of Show.
    /// </summary>
    private readonly CameraPicture picture = new CameraPicture().Resize(320, 240);
    private readonly FixedCamera camera = new();
    private readonly InfraredLocate locate;

    /// <summary>
    /// xUnit makes a new instance for each case, so no test sees lights that another has shown.
    /// </summary>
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
            // The measurement is always one more than the state, so the distance the state moves
            // is the gain itself. It falls as the filter grows surer.
            filter.Update(before + 1);
            gains[i] = Math.Round(filter.State - before, 3);
        }
        Assert.Equal([0.917, 0.486, 0.339, 0.269], gains);

        var estimation = new SimpleLocationEstimation(0.5f);
        // The first three places come back as they are. The fourth is 30 plus 9.17, the first gain
        // of 0.917 times the step of 10: a look ahead.
        float[] expected = [0, 10, 20, 39.17f];
        for (var i = 0; i < expected.Length; i++)
            Assert.Equal(expected[i], estimation.Update(new Vector2(10 * i, 0)).X, 0.01f);
    }

    /// <summary>
    /// Sixteen pictures with the light are enough to hold it through 19 dark ones, and the next
    /// gives nothing. With fifteen it is gone at once.
    /// </summary>
    [Theory]
    [InlineData(16, 19)]
    [InlineData(15, 0)]
    public void AKnownLightIsHeldForAWhileInTheDark(int seen, int held)
    {
        // Drawn without Show, so it stays lit until the pixels are cleared.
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
    public void ALampThatNeverMovesIsNoController()
    {
        // Seventy pictures without a move make it a lamp, so the smaller light that moves is
        // followed afterwards.
        for (var i = 0; i < 70; i++) Show((60, 60, 6));
        for (var x = 100; x < 200; x++) Show((60, 60, 6), (x, 60, 3));
        Assert.Equal(199, Place(0).X, 1f);

        // Ends at 67, where the small disc reaches into the lamp, which covers up to 66. Then only
        // the lamp's disc is left to be seen.
        for (var x = 199; x > 66; x--) Show((60, 60, 6), (x, 60, 3));
        for (var i = 0; i < 100; i++) Show((60, 60, 6)); // it lies within the lamp
        Assert.Equal(60, Place(0).X, 1f);
        for (var x = 66; x < 200; x++)
        {
            Show((60, 60, 6), (x, 60, 3));
            // Near the lamp both discs run into one, so the place is only asked for once they have
            // parted.
            if (x > 75) Assert.Equal(x, Place(0).X, 3f);
        }

        for (var i = 0; i < 2000; i++) Show((60, 60, 6)); // he puts his gun down
        Assert.False(IsSeen(0));
    }

    /// <summary>
    /// Either way the lamp wanders from 60 to 84: in 12 pictures, or in 8 steps of 70 pictures
    /// each. The hand rests meanwhile, so movement alone can't tell the two apart.
    /// </summary>
    [Theory]
    [InlineData(2, 1)] // somebody knocks the camera
    [InlineData(3, 70)] // the sun goes on
    public void ALampThatSeemsToMoveStaysOne(int step, int pictures)
    {
        for (var i = 0; i < 70; i++) Show((60, 60, 6));
        for (var x = 100; x < 200; x++) Show((60, 60, 6), (x, 60, 3));
        for (var x = 60; x < 84; x += step)
            for (var i = 0; i < pictures; i++) Show((x, 60, 6), (199, 60, 3));
        for (var i = 0; i < 70; i++) Show((84, 60, 6), (199, 60, 3));
        for (var i = 0; i < 30; i++) Show((84, 60, 6)); // he aims elsewhere
        // Only the lamp is left, and it must not get the crosshair although its place has changed.
        Assert.False(IsSeen(0));
    }

    [Fact]
    public void AControllerThatRestsIsNoLamp()
    {
        locate.SetSinglePoint(false);
        for (var x = 40; x < 60; x++) Show((x, 40, 7), (x, 100, 3), (280, 200, 5));
        for (var i = 0; i < 5; i++) Show((60, 100, 3), (280, 200, 5)); // too quick to be seen
        // The large light comes back 31 pixels further on and then rests for 200 pictures. Having
        // moved before, it keeps spot 0, while the one at (280, 200) never moved.
        for (var i = 0; i < 200; i++) Show((90, 40, 7), (60 + i, 100, 3), (280, 200, 5));
        Assert.Equal((90, 40), (MathF.Round(Place(0).X), MathF.Round(Place(0).Y)));
    }

    [Fact]
    public void TwoLightsAreTwoPlayersEvenIfOneHasNeverMoved()
    {
        locate.SetSinglePoint(false);
        for (var i = 0; i < 200; i++) Show((60, 40, 7), (60 + i, 100, 3));
        Assert.Equal((60, 40), (MathF.Round(Place(0).X), MathF.Round(Place(0).Y)));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.8)] // a candle
    public void NoLampIsFollowedWhereverTheHandGoes(double lit)
    {
        // The seed keeps the way and the flickering the same in each run.
        var (dice, lamp, aim, wanted) = (new Random(1), new Vector2(100, 80), new Vector2(160, 120), Vector2.Zero);
        for (var i = 0; i < 3000; i++)
        {
            // A new goal every 90 pictures, approached by a tenth of the remaining way each time:
            // quick at first, then almost at rest.
            if (i % 90 == 0) wanted = new(dice.Next(20, 300), dice.Next(20, 220));
            aim = Vector2.Lerp(aim, wanted, 0.1f);
            var isAway = i % 900 > 800; // he aims past the screen
            var isBack = i % 900 > 30;
            List<(int, int, int)> lights = isAway ? [] : [((int)aim.X, (int)aim.Y, 3)];
            if (dice.NextDouble() < lit) lights.Add(((int)lamp.X, (int)lamp.Y, 6));
            Show([.. lights]);
            // Leaves out the first 200 pictures, the time away with 30 pictures to be found again,
            // and places so near the lamp that both lights may be mixed up.
            if (i > 200 && isBack && !isAway && Vector2.Distance(aim, lamp) > 20) Assert.True(Vector2.Distance(Place(0), aim) < 15, $"{i}");
        }
    }

    [Fact]
    public void ACandleThatFlickersWhenAControllerComesIsStillNone()
    {
        for (var x = 100; x < 200; x++) Show((60, 60, 3), (x, 60, 3));
        Show(); // too quick to be seen
        // The candle is out, and a light of the same size sets out 8 pixels from its place. When
        // the candle burns again, the one at 76 has to be the hand.
        for (var x = 68; x < 76; x++) Show((x, 60, 3));
        for (var i = 0; i < 5; i++) Show((60, 60, 3), (76, 60, 3));
        Assert.Equal(76, Place(0).X, 3f);
    }

    [Fact]
    public void ACandleThatIsLitAgainTakesNoCrosshairFromAHandThatRests()
    {
        for (var x = 100; x < 200; x += 20) Show((60, 60, 3), (x, 100, 3));
        Show((200, 100, 3));
        // Both rest now and have the same size, so only what happened before tells the hand from
        // the candle.
        for (var i = 0; i < 60; i++) Show((60, 60, 3), (200, 100, 3));
        Assert.Equal(200, Place(0).X, 1f);

        for (var i = 0; i < 30; i++) Show((200, 100, 3)); // somebody carries it elsewhere
        // The candle appears in a new place, which must not pass for a hand that has moved there.
        for (var i = 0; i < 60; i++) Show((60, 200, 3), (200, 100, 3));
        Assert.Equal(200, Place(0).X, 1f);
    }

    [Theory]
    [InlineData(199)]
    [InlineData(82)] // it set out beside the lamp
    public void ALampThatSomebodyHidesForAWhileIsStillNoHand(int hand)
    {
        // The hand passes 9 pixels from the lamp. With a radius of 3 each, two dark rows stay
        // between them, so the discs never touch.
        for (var x = 4; x <= hand; x++) Show((60, 60, 3), (x, 69, 3));
        for (var i = 0; i < 60; i++) Show();
        for (var i = 0; i < 5; i++) Show((60, 60, 3)); // he goes on to where the hand points
        for (var i = 0; i < 30; i++) Show((60, 60, 3), (hand, 69, 3));
        Assert.Equal(hand, Place(0).X, 1f);
    }

    [Fact]
    public void WhoAimsWhereALampWasSwitchedOffIsSeen()
    {
        // The hand creeps by a pixel in 25 pictures, while the lamp is there long enough to be
        // well known.
        for (var i = 0; i < 2500; i++) Show((60, 100, 6), (100 + i / 25, 100, 3));
        for (var x = 199; x > 60; x--) Show((x, 100, 3));
        // The hand now rests just where the lamp was. It is smaller and came there by moving, and
        // must be seen all the same.
        for (var i = 0; i < 200; i++) Show((60, 100, 3));
        Assert.Equal(60, Place(0).X, 1f);

        for (var i = 0; i < 1600; i++) Show((60, 100, 3)); // now it is forgotten
        for (var i = 0; i < 30; i++) Show();
        for (var i = 0; i < 200; i++) Show((60, 100, 3));
        Assert.Equal(60, Place(0).X, 1f);
    }

    [Fact]
    public void WhoRestsIsSeenAgainOnceAnotherOnesLightHasCrossedTheScreen()
    {
        for (var x = 100; x < 200; x++) Show((x, 100, 3));
        // The first light rests while the second moves, which makes it look like a lamp for these
        // 60 pictures. Alone again, it has to be followed.
        for (var x = 60; x < 120; x++) Show((199, 100, 3), (x, 200, 3));
        for (var i = 0; i < 100; i++) Show((199, 100, 3));
        Assert.Equal(199, Place(0).X, 1f);
    }

    [Fact]
    public void AFlashHidesNoHand()
    {
        for (var x = 100; x < 200; x++) Show((x, 60, 3));
        Show((199, 60, 3), (280, 200, 3)); // a remote control
        for (var i = 0; i < 30; i++) Show((199, 60, 3));
        Show(); // too quick to be seen
        // One pixel beside the flash, so within the same disc. A single picture there must not
        // have made a lamp of it.
        for (var i = 0; i < 30; i++) Show((279, 200, 3)); // where the flash was
        Assert.Equal(279, Place(0).X, 1f);

        // Another light shows up at three places, ten pictures each, and goes again. The resting
        // hand has to outlast it.
        foreach (var x in (ReadOnlySpan<int>)[40, 200, 100])
            for (var i = 0; i < 20; i++) Show(i < 10 ? [(279, 200, 3), (x, 60, 3)] : [(279, 200, 3)]);
        for (var i = 0; i < 30; i++) Show((279, 200, 3));
        Assert.Equal(279, Place(0).X, 1f);

        // Somebody pushes the camera, and what is now in the hand's place is a lamp.
        Show((279, 200, 3), (60, 60, 3));
        for (var i = 0; i < 30; i++) Show((279, 200, 3), (200, 100, 3));
        Assert.Equal(200, Place(0).X, 1f);
    }

    /// <summary>However long it rests, and whatever the other one does.</summary>
    [Fact]
    public void APlayerWhoWaitsKeepsHisCrosshair()
    {
        locate.SetSinglePoint(false);
        for (var x = 40; x < 100; x++) Show((x, 40, 7), (x, 100, 3), (280, 200, 5));
        // The other light jumps back from 199 to 150 every 50 pictures, so it is in motion all the
        // time while the large one rests.
        for (var i = 0; i < 2000; i++) Show((99, 40, 7), (150 + i % 50, 100, 3), (280, 200, 5));
        Assert.Equal((99, 40), (MathF.Round(Place(0).X), MathF.Round(Place(0).Y)));
    }

    [Fact]
    public void WhoTurnsAwayWhileHeCrossesTheOtherIsSeenWhenHeIsBack()
    {
        locate.SetSinglePoint(false);
        for (var i = 0; i < 20; i++) Show((60, 100, 7), (260, 100, 3));
        // In steps of 25 they meet at 160 in the last picture, where one disc covers the other.
        for (var way = 25; way <= 100; way += 25) Show((60 + way, 100, 7), (260 - way, 100, 3));
        // Only the small one goes on, to 60, which is where the large one began. Its old place
        // must not give it the wrong name.
        for (var x = 135; x > 35; x -= 25) Show((x, 100, 3));
        for (var i = 0; i < 30; i++) Show((60, 100, 3));
        for (var i = 0; i < 5; i++) Show((60, 100, 3), (200, 100, 7));
        Assert.Equal((200, 60), (MathF.Round(Place(0).X), MathF.Round(Place(1).X)));
    }

    [Fact]
    public void WhoTurnsAwayBesideALampIsNotTakenForIt()
    {
        locate.SetSinglePoint(false);
        // Ends at 71, where the discs of radius 6 and 7 overlap. When the large light goes out,
        // the lamp's disc is still there and must not become spot 0.
        for (var x = 140; x > 70; x--) Show((60, 60, 6), (x, 60, 7), (x + 100, 150, 3));
        for (var i = 0; i < 200; i++) Show((60, 60, 6), (170 + i % 50, 150, 3));
        Assert.False(IsSeen(0));
    }

    /// <summary>
    /// Back to 60 either pixel by pixel or, from 90, in a single jump.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    public void AControllerIsFollowedBackToWhereItLay(int pixelsInAPicture)
    {
        locate.SetSinglePoint(false);
        for (var i = 0; i < 100; i++) Show((40 + i, 40, 7), (60, 100, 3)); // the other one plays
        for (var x = 60; x < 90; x++) Show((139, 40, 7), (x, 100, 3));
        for (var x = 90; x > 60; x -= pixelsInAPicture) Show((139, 40, 7), (x, 100, 3));
        for (var i = 0; i < 30; i++) Show((139, 40, 7), (60, 100, 3));
        Assert.Equal((60, 100), (MathF.Round(Place(1).X), MathF.Round(Place(1).Y)));
    }

    [Fact]
    public void OfTwoLightsTheLargerIsTheFirst()
    {
        locate.SetSinglePoint(false);
        Show((40, 40, 3));
        // A light alone is named by its size: the small one goes to spot 1 although spot 0 is
        // free.
        Assert.Equal((false, true), (IsSeen(0), IsSeen(1)));
        Show((200, 100, 7));
        Assert.Equal((true, false), (IsSeen(0), IsSeen(1)));
        for (var i = 0; i < 20; i++) Show((40, 40, 3), (200, 100, 7));
        Assert.Equal((200, 40), (MathF.Round(Place(0).X), MathF.Round(Place(1).X)));
    }

    [Fact]
    public void WhoeverIsLeftAloneSoonHasHisOwnName()
    {
        locate.SetSinglePoint(false);
        for (var i = 0; i < 30; i++) Show((100, 100, 3));
        for (var i = 0; i < 10; i++) Show((100 + 9 * i, 100, 7)); // a quick hand smears its light
        camera.InfraredSpotSettings.UpdateThreshold(4.2f); // so the middle between both sizes is 4.8
        // A radius of 5 is near that middle, so size says little, and the light keeps the name it
        // had when it was small.
        for (var i = 0; i < 30; i++) Show((190, 100, 5));
        Assert.Equal((false, true), (IsSeen(0), IsSeen(1)));
        for (var i = 0; i < 5; i++) Show((190, 100, 3), (250, 100, 7));
        for (var i = 0; i < 30; i++) Show((250, 100, 7)); // the other one has shot
        Assert.Equal((true, false), (IsSeen(0), IsSeen(1)));
    }

    [Fact]
    public void LightsOfTheSameModelKeepTheirNames()
    {
        locate.SetSinglePoint(false);
        for (var i = 0; i < 20; i++) Show((60, 100, 21), (260, 100, 20));
        // The sizes differ by one pixel and change sides. Place has to outweigh size here, or the
        // names would swap.
        for (var i = 0; i < 30; i++) Show((60, 100, 20), (260, 100, 21));
        Assert.Equal((60, 260), (MathF.Round(Place(0).X), MathF.Round(Place(1).X)));
    }

    /// <summary>For 200 minutes two lights go their ways, meet and part: each is always found again with its own name.</summary>
    [Fact]
    public void LightsThatCrossAreNotLost()
    {
        locate.SetSinglePoint(false);
        var wrongInARow = 0;
        // 200 minutes at 30 pictures a second are 360000 pictures.
        for (var i = 0; i < 200 * 60 * 30; i++)
        {
            var large = Way(i / 30f, 0.31f, 0.47f);
            var small = Way(i / 30f, 0.23f, 0.59f);
            Show(((int)large.X, (int)large.Y, 5), ((int)small.X, (int)small.Y, 3));
            // Each light has to be within 25 pixels of its own spot; being found under the other
            // name counts as wrong.
            var isRight = IsSeen(0) && IsSeen(1) && Vector2.Distance(large, Place(0)) < 25
                && Vector2.Distance(small, Place(1)) < 25;
            wrongInARow = isRight ? 0 : wrongInARow + 1;
            // Names may be mixed up while the lights meet, but for less than 60 pictures, two
            // seconds.
            Assert.True(wrongInARow < 60, $"{i}: {large} is at {Place(0)}, {small} at {Place(1)}");
        }

        // Sines of unlike speed let the ways cross in ever new manners. x stays within 40 to 280
        // and y within 30 to 210, so the discs never leave the picture.
        static Vector2 Way(float seconds, float x, float y)
            => new(160 + 120 * MathF.Sin(seconds * x), 120 + 90 * MathF.Sin(seconds * y));
    }

    private bool IsSeen(int spot) => locate.InfraredSpots[spot].CameraLocation is not null;

    /// <summary>
    /// An unseen light gives (0, 0), a place where no test expects one, so a comparison fails
    /// instead of throwing.
    /// </summary>
    private Vector2 Place(int spot) => locate.InfraredSpots[spot].CameraLocation ?? default;

    /// <summary>
    /// Wipes just the discs it drew, so the next call begins in the dark. Without lights it is one
    /// dark picture, which still counts as an update.
    /// </summary>
    private void Show(params ReadOnlySpan<(int X, int Y, int Radius)> lights)
    {
        foreach (var (x, y, radius) in lights) Light(x, y, radius);
        locate.InfraredUpdate(picture);
        foreach (var (x, y, radius) in lights) Light(x, y, radius, 0);
    }

    /// <summary>
    /// Fills a disc row by row: with a radius of 3 the middle row is 7 wide, the next 2 * 2 + 1 = 5
    /// and the outermost 1. The disc must lie wholly within the picture, as the slice isn't cut to
    /// fit. A brightness of 0 wipes it.
    /// </summary>
    private void Light(int x, int y, int radius, byte brightness = 255)
    {
        for (var row = -radius; row <= radius; row++)
        {
            var half = (int)MathF.Sqrt(radius * radius - row * row);
            picture.Row(y + row).Slice(x - half, 2 * half + 1).Fill(brightness);
        }
    }
}
