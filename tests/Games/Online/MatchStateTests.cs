/*
 * Checks the rules and the written form of a match between two archers, without a stage or a
 * server. GameLogic is set to the end of a round and asked for the next shot, and is then written
 * as JSON next to an arrow's sync record. The last test turns numbers, vectors and turns into text
 * and back under a culture with a decimal comma.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.Engine.Storage;
using Fletchwise.Games.Archer.Mirrors;
using Fletchwise.Games.Range.Modes;

namespace Fletchwise.Games.Tests.Online;

public sealed class MatchStateTests
{
    /// <summary>
    /// The better round gives 2 points, a tie 1 to each side, and the match ends once a side has 6.
    /// From 4:4 a tie makes 5:5 and leads to round 6, where another tie ends it at 6:6.
    /// </summary>
    [Theory]
    [InlineData(1, 27, 27, 0, 0, "1:1", false, 2, 0)]
    [InlineData(1, 28, 27, 0, 0, "2:0", false, 2, 1)] // who is behind shoots first
    [InlineData(4, 28, 27, 4, 2, "6:2", true, 4, 0)]
    [InlineData(5, 28, 27, 4, 4, "6:4", true, 5, 0)]
    [InlineData(5, 27, 27, 4, 4, "5:5", false, 6, 0)]
    [InlineData(6, 9, 9, 5, 5, "6:6", true, 6, 0)]
    [InlineData(6, 9, 10, 5, 5, "5:7", true, 6, 0)]
    public void ASetIsWorthTwoPoints(
        int round, float first, float second, int before0, int before1, string points, bool isOver, int nextRound, int nextPlayer)
    {
        var match = new GameLogic { round = round, currentScores = [first, second], totalScores = [before0, before1] };
        Assert.Equal(!isOver, match.DoNextShoot());
        Assert.Equal((points, isOver, nextRound), ($"{match.totalScores[0]}:{match.totalScores[1]}", match.gameEnd, match.round));
        if (isOver) return;
        // The shots still to come after the next player's: 3 for each of two make 6, less one is
        // 5. Round 6 has one shot each, so 1 is left.
        Assert.Equal((nextPlayer, nextRound == 6 ? 1 : 5), (match.currentPlayerIndex, match.appearPlayerIndexes.Count));
    }

    [Fact]
    public void OlderGamesReadHowTheMatchStands()
    {
        var match = new GameLogic();
        // The order of shots must be filled before a player is taken from it, and a player must be
        // on turn before a hit can be counted for him.
        match.InitAppearPlayerIndexes();
        match.SetCurrentPlayerIndexToNext();
        match.HitTarget(9.5f);
        Assert.Equal(
            """{"currentPlayerIndex":0,"totalScores":[0,0],"currentScores":[9.5,0],"round":1,"maxRound":5,"shootCount":[1,0],"""
            + """
              "maxShootCount":3,"singleShootReadyTime":20,"singleShootReadyMaxTime":20,"singleShootTimeRunning":false,
              """
            + """
              "gameRes":["平局","平局"],"gameEnd":false,"appearPlayerIndexes":[1,0,1,0,1],
              """
            + """
              "sequencePlayerIndexes":[0,1],"nextPlayerExcuteID":1}
              """,
            Json.Write(match));
        Assert.Equal(
            """{"id":0,"rx":0,"ry":0,"rz":0,"rw":0,"px":0,"py":0,"pz":0,"cl":false,"cs":false,"ih":false,"ht":0,"sp":0,"""
            + """
              "dns":false,"act3":null,"htai":null}
              """,
            Json.Write(new ArrowSync.SyncData()));
    }

    [Fact]
    public void NumbersAreTheSameInEveryLanguage()
    {
        var before = CultureInfo.CurrentCulture;
        // With a decimal comma, 1.5 would become "1,5" and fall into two parts of a vector.
        CultureInfo.CurrentCulture = new CultureInfo("") { NumberFormat = { NumberDecimalSeparator = "," } };
        try
        {
            Assert.Equal("1.5,-0.25,10", SyncDataUtil.Vec3ToStr(new(1.5f, -0.25f, 10)));
            var quarter = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);
            Assert.Equal("0,0.7071068,0,0.7071068", SyncDataUtil.QuatToStr(quarter));
            Assert.Equal("1E-05", SyncDataUtil.NumberToStr(0.00001f));
            // Parts after the third are ignored, but a part that isn't a finite number makes the
            // whole vector null.
            Assert.Equal(new Vector3(1.5f, -0.25f, 0.00001f), SyncDataUtil.StrToVec3("1.5,-0.25,1E-05,more"));
            Assert.Null(SyncDataUtil.StrToVec3("1,NaN,3"));
        }
        finally { CultureInfo.CurrentCulture = before; }
    }
}
