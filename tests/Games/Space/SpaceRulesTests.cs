/*
 * Checks the rules of the space game without a stage: grades, points, the magazine and the ways
 * targets move. The movement tests give Discs to a move's SetGo, which picks their origins with
 * Dice on a Field, and then look at those origins or ask At for places along the way. The Dice get
 * fixed seeds, so a failure can be repeated.
 */
using System.Numerics;
using Fletchwise.Engine.Maths;
using HyperspaceGame;

namespace Fletchwise.Games.Tests.Space;

public sealed class SpaceRulesTests
{
    /// <summary>
    /// The origin is in the middle, so places reach from -640 to 640 and from -360 to 360.
    /// </summary>
    private static readonly Field television = new(new Vector2(1280, 720));

    public static TheoryData<MoveType> AllMoves => [.. Enum.GetValues<MoveType>()];

    [Fact]
    public void GradesGoByWhatALevelIsWorth()
    {
        Assert.Equal([300, 320, 240], Config.levels.Select(level => level.MostPoints));
        // A grade spans a tenth of the most points, here 30, with its upper end included: 30 is
        // still grade 0, 31 is grade 1, and 300 is grade 9.
        Assert.Equal([0, 0, 0, 1, 9], new[] { 0, 1, 30, 31, 300 }.Select(Config.levels[0].GradeOf));
    }

    [Theory]
    [InlineData(10, 10)]
    [InlineData(11, 9)]
    [InlineData(100, 1)]
    [InlineData(102, 0)] // on the rim
    public void PointsFollowTheRings(float offCentre, int points) => Assert.Equal(points, RingSize.Big.PointsAt(offCentre));

    /// <summary>
    /// The larger of the two distances counts, not the straight line: (22, -22) is about 31 from
    /// the centre and still gets 10.
    /// </summary>
    [Theory]
    [InlineData(22, -22, 10)]
    [InlineData(0, 131, 4)]
    [InlineData(-210, 0, 1)]
    [InlineData(211, 0, 0)]
    public void ClicksCountInSquares(float x, float y, int points)
        => Assert.Equal(points, RecordThePoints.PointsAt(new Vector2(x, y)));

    [Fact]
    public void OnlyWhatWasFiredCountsAsAShot()
    {
        var magazine = new Magazine(15);
        magazine.Insert();
        for (var shot = 0; shot < 10; shot++) Assert.True(magazine.Fire());
        magazine.Remove();
        // Without a magazine, Fire returns false and adds no shot.
        Assert.False(magazine.Fire());
        magazine.Insert();
        for (var shot = 0; shot < 3; shot++) Assert.True(magazine.Fire());
        // 10 and 3 shots make 13. Inserting fills up to 15 again, so 12 remain, and the 5 rounds
        // left over before are not counted as fired.
        Assert.Equal((13, 12), (magazine.Shots, magazine.clipsize));
    }

    [Theory, MemberData(nameof(AllMoves))]
    public void TargetsStartInSightAndStayOnTheCanvas(MoveType type)
    {
        var move = Moves.Of(type);
        var dice = new Dice(7);
        for (var run = 0; run < 200; run++)
        {
            var targets = Enumerable.Range(0, 3).Select(_ => new Disc(RingSize.Small.Radius)).ToArray();
            move.SetGo(targets, television, dice);
            foreach (var target in targets)
            {
                Assert.False(television.IsUIBlock(target.Radius, target.Origin, type), $"{target.Origin} lies under a display");
                for (var share = 0f; share <= 1; share += 0.05f)
                {
                    var most = television.Size / 2;
                    // Abs folds the four quarters into one, so a single comparison covers both
                    // sides. It is the centre that must stay on the canvas, not the whole disc.
                    var place = Vector2.Abs(move.At(target.Origin, share));
                    Assert.True(place.X <= most.X && place.Y <= most.Y, $"{place} at {share}");
                }
            }
        }
    }

    [Theory, MemberData(nameof(AllMoves))]
    public void ACanvasWithoutRoomGetsItsTargetsAllTheSame(MoveType type)
    {
        var targets = Enumerable.Range(0, 5).Select(_ => new Disc(RingSize.Big.Radius)).ToArray();
        // Five big targets find no free room on 300 x 400, so SetGo must still come to an end and
        // place them.
        Moves.Of(type).SetGo(targets, new Field(new Vector2(300, 400)), new Dice(1));
        // The sum is finite only if neither coordinate is NaN or infinite.
        Assert.All(targets, target => Assert.True(float.IsFinite(target.Origin.X + target.Origin.Y)));
    }

    [Fact]
    public void PairsComeFromBothSidesAndCornersAreUsedOnce()
    {
        var targets = Enumerable.Range(0, 3).Select(_ => new Disc(RingSize.Middle.Radius)).ToArray();
        for (var seed = 0; seed < 50; seed++)
        {
            Moves.Of(MoveType.RelativeHor).SetGo(targets, television, new Dice(seed));
            // The sides alternate, beginning on the left; an origin in the middle would give 0 and
            // fail.
            Assert.Equal([-1, 1, -1], targets.Select(target => Math.Sign(target.Origin.X)));
            Moves.Of(MoveType.W2).SetGo(targets, television, new Dice(seed));
            // The signs of x and y name a corner, so three different pairs mean that none was used
            // twice.
            Assert.Equal(3, targets.Select(target => (target.Origin.X > 0, target.Origin.Y > 0)).Distinct().Count());
        }
    }

    /// <summary>
    /// The least a move needs: a radius, and an origin that the next SetPos overwrites, which lets
    /// one array serve many seeds.
    /// </summary>
    private sealed class Disc(float radius) : IMoved
    {
        public float Radius => radius;

        public Vector2 Origin { get; private set; }

        public void SetPos(Vector2 start) => Origin = start;
    }
}
