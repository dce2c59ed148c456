/*
 * Feeds handwritten rows to the table modules and checks what they make of them, then the reading
 * of hex colours and the draw by weight. The modules are singletons: SaveData takes the lines, the
 * first being a title, and the getters answer from them. xUnit makes a new instance of the class
 * for each case, so each has its own Stage, which is disposed after it.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Tests.Wall;

public sealed class TableTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void EachTableReadsItsRows()
    {
        // Quotes keep the commas of a list inside one cell. Of each pair the second number is
        // kept: 1|50 gives 50.
        MonsterModule.GetInstance().SaveData(["title", "2,x,\"1|50,2|30,3|20\",10,4"]);
        var monster = MonsterModule.GetInstance().GetData(2);
        Assert.Equal([50, 30, 20], monster.weponWeight);
        Assert.Equal((10, 4), (monster.num, monster.speed));

        // Level 3 has three monsters, and for each a group of weights and a time. A single group
        // needs no quotes, and the empty last line is passed over.
        ProcessModule.GetInstance().SaveData(["title", "1,x,1,5|5|0,2", "3,x,1|2|3,\"1|1|0,1|0|1,0|1|1\",0|0|5", ""]);
        var level = ProcessModule.GetInstance().GetData(3);
        Assert.Equal([1, 2, 3], level.monsterId);
        Assert.Equal([0, 0, 5], level.refreshTime);
        Assert.Equal([1, 0, 1], level.weight?[1]);
        Assert.Equal([5, 5, 0], ProcessModule.GetInstance().GetData(1).weight?[0]);

        WayPointModule.GetInstance().SaveData(["title", "1,1,10,\"0|80,5|40,0|10\"", "7,4,1,\"3|4.5\""]);
        Assert.Equal([new(0, 80), new(5, 40), new(0, 10)], WayPointModule.GetInstance().GetDataByGroup(1)[0].wayPoint);
        Assert.Equal([new(3, 4.5f)], WayPointModule.GetInstance().GetData(7).wayPoint);

        // Empty cells read as 0, and an unknown id gives the default value instead of an
        // exception.
        StagePropertyModule.GetInstance().SaveData(["title", "2,ice,,,0.4,35,"]);
        Assert.Equal(new StagePropertyData(0, 0, 0.4f, 35, 0), StagePropertyModule.GetInstance().GetData(2));
        Assert.Equal(default, StagePropertyModule.GetInstance().GetData(9));
    }

    [Fact]
    public void GlobalValuesAreNumbersPairsOrColours()
    {
        var globals = GameModule.GetInstance();
        globals.SaveData(["key,value", "g,9.8", "startMonsterXZ,12|-40", "scoreRGB,#FF8000"]);

        Assert.Equal(9.8f, globals.GetData("g"));
        // A key that is missing and one whose value is no plain number both give -1. The getters
        // for pairs and colours answer with zero and an empty text.
        Assert.Equal(-1, globals.GetData("startMonsterXZ"));
        Assert.Equal(-1, globals.GetData("scoreRGB"));
        Assert.Equal(-1, globals.GetData("wallHp"));
        Assert.Equal(new Vector2(12, -40), globals.GetDoubleParams("startMonsterXZ"));
        Assert.Equal(Vector2.Zero, globals.GetDoubleParams("g"));
        Assert.Equal("#FF8000", globals.GetRGB("scoreRGB"));
        Assert.Equal("", globals.GetRGB("g"));
    }

    [Theory]
    [InlineData("3,x,1|2,\"1|1|0,x|0|1\",0|0")] // no number
    [InlineData("3,x,1|2,\"1|1|0,1|0|1\",0")] // a monster without a time
    [InlineData("3,x")]
    public void ADamagedTableLeavesTheOldOneAsItWas(string row)
    {
        var levels = ProcessModule.GetInstance();
        levels.SaveData(["title", "1,x,1,5|5|0,2"]);

        // The new rows must be read to the end before the old ones go, or a bad row would leave
        // the table empty or half filled.
        Assert.Throws<FormatException>(() => levels.SaveData(["title", row]));

        Assert.Single(levels.processDataDic);
    }

    /// <summary>
    /// Two digits make a share of 255: 80 is 128, so 0.502. Without a fourth pair the alpha is 1.
    /// </summary>
    [Theory]
    [InlineData("#FF8000", 1, 0.502f, 0, 1)]
    [InlineData("0x11223344", 0.067f, 0.133f, 0.2f, 0.267f)]
    public void ColoursMayHaveABeginningAndAnAlpha(string hex, float r, float g, float b, float a)
    {
        var (red, green, blue, alpha) = ColorUtils.GetInstance().HexToColor(hex);

        Assert.Equal(new Color(r, g, b, a), new Color(Round(red), Round(green), Round(blue), Round(alpha)));

        static float Round(float share) => MathF.Round(share, 3);
    }

    /// <summary>
    /// The weights add up to 0, 5, 5 and 6, and the first sum that reaches the lot wins, counted
    /// from 1. Lot 5 stops at the second, and 6 goes on to the fourth.
    /// </summary>
    [Theory]
    [InlineData(0, 1)] // also a weight of 0 can come first
    [InlineData(1, 2)]
    [InlineData(5, 2)]
    [InlineData(6, 4)]
    public void LotsFallByWeight(int lot, int expected) => Assert.Equal(expected, WeightRandomUtils.Pick([0, 5, 0, 1], lot));
}
