/*
 * Checks that calibration data survives the way to JSON and back, and that bad input fails loudly.
 * The sample record is assembled from smaller constants and compared as text, so member order and
 * number format count as much as the values. The tests share one AttitudeJson instance and cover a
 * finished calibration, an unfinished one, a different word type and an unregistered type.
 */
using System.Text.Json;
using Lu.Calibration;
using Lu.IMU;

namespace Fletchwise.Sensing.Tests;

public sealed class CalibrationRecordTests
{
    private const string Word = """{"MinCount":0,"Reverse":false,"Short":0}""";
    /// <summary>
    /// With two dollar signs, doubled braces insert a value and single ones stay as JSON.
    /// </summary>
    private const string Words = $$"""{"ByteToShort":[{{Word}},{{Word}},{{Word}}]}""";

    // As stored: without blanks and line breaks.
    private static readonly string Record = $$"""
        {"AccByteIndex":[-3,-2,-1],"GyrByteIndex":[-3,-2,-1],"MagByteIndex":[3,2,-1],
        "ByteToAcc":{{Words}},"ByteToGyr":{{Words}},"ByteToMag":{{Words}},
        "GyrCalibrater":{"Count":2000,"Mean":[0.0,0.0,0.0]},
        "MagCalibrater":{"CountPerLength":6.0,
        "EllipsoidFitting":{"Center":[0.0,0.0,0.0],
        "CorrectMatrixArray":[[0.02,0.0,0.0],[0.0,0.02,0.0],[0.0,0.0,0.02]],"Radius":[50.0,50.0,50.0]},
        "FitCountLeft":0,"FitThreshold":100,"LastTimestamp":1700000000000,"Lock":true,"MaxCount":1000,
        "NewBlock":0,"NewBlockAccumulation":0.0,"Variance":0.0,"VectorByBlock":null},
        "ByteReverseMS":true}
        """.ReplaceLineEndings("");

    private readonly AttitudeJson json = new();

    [Fact]
    public void ARecordReadsAndWritesBackToTheLetter()
    {
        var attitude = json.Parse<_9AxisPreProcessor>(Record);

        Assert.Equal(Record, json.Stringify(attitude));
        Assert.True(attitude?.MagCalibrater.Complete);
        Assert.True(attitude?.ByteReverseMS);
    }

    /// <summary>
    /// Missing, null and of the wrong type are all refused; no default is put in for Lock. The text
    /// to replace must occur in the record exactly, or the record stays intact and nothing is
    /// thrown.
    /// </summary>
    [Theory]
    [InlineData("\"Lock\":true,", "")]
    [InlineData("\"Lock\":true,", "\"Lock\":null,")]
    [InlineData("\"Lock\":true,", "\"Lock\":7,")]
    public void ARecordWithoutAMemberFailsAsAWhole(string member, string instead)
        => Assert.ThrowsAny<Exception>(() => json.Parse<_9AxisPreProcessor>(Record.Replace(member, instead)));

    [Fact]
    public void AnUnfinishedCalibrationGoesOnWhereItWas()
    {
        var attitude = new _9AxisPreProcessor(new(-3, -2, -1), new(-3, -2, -1), new(3, 2, -1), AccCorrection: false);
        // One vector is too little for a fit, which leaves the calibration in its unfinished
        // state.
        attitude.MagCalibrater.Add(new(0.5, -0.5, 0.01), TryFitIfNewBlock: true);

        var read = json.Parse<_9AxisPreProcessor>(json.Stringify(attitude));

        Assert.Null(read?.ByteReverseMS);
        Assert.Null(read?.MagCalibrater.EllipsoidFitting);
        // The largest double has to come back exactly, so the number may not be shortened on the
        // way.
        Assert.Equal(double.MaxValue, read?.MagCalibrater.Variance);
        // The vectors are kept by block: 0.5 falls into block 32, -0.5 into -32 and 0.01 into 0.
        Assert.Equal(new(0.5, -0.5, 0.01), read?.MagCalibrater.VectorByBlock?[new(32, -32, 0)]);
    }

    [Fact]
    public void AWordThatLearnsItsOrderIsKeptToo()
    {
        // This word type stores Count and ThresholdRate where the one in the record has MinCount,
        // so it takes its own way through the JSON code.
        const string Learning = """{"Count":7,"Reverse":true,"Short":300,"ThresholdRate":2.5}""";
        Assert.Equal(Learning, json.Stringify(json.Parse<ByteToShortByVariance>(Learning)));
    }

    [Fact]
    public void ATypeWithoutARegistrationIsNamed()
    {
        var fault = Assert.ThrowsAny<Exception>(() => json.Stringify(default(DateTime)));
        // Compared letter for letter, so translating or rewording the message breaks this test.
        Assert.Equal("缺少Type<DateTime>的Importer", fault.Message);
        // The parser may throw a type derived from JsonException, which ThrowsAny accepts and
        // Throws would not.
        Assert.ThrowsAny<JsonException>(() => json.Parse<_9AxisPreProcessor>("{"));
    }
}
