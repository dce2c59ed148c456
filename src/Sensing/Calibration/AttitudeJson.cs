using System.Text.Json.Nodes;
using Lu.Geometry;
using Lu.IMU;
using Blocks = System.Collections.Generic.OrderedDictionary<Lu.Geometry.Vector<int>, Lu.Geometry.Vector<double>>;

namespace Lu.Calibration;

/// <summary>The calibration record: what a pre-processor has learned about its controller.</summary>
public sealed class AttitudeJson : CustomJson
{
    /// <param name="clock">Milliseconds since 1970, for the calibration of what is read; null is the system's clock.</param>
    public AttitudeJson(Func<long>? clock = null)
    {
        InitJsonClass(() => new _9AxisPreProcessor(default, default, default, AccCorrection: false, clock),
            "AccByteIndex", "GyrByteIndex", "MagByteIndex", "ByteToAcc", "ByteToGyr", "ByteToMag",
            "GyrCalibrater", "MagCalibrater", "ByteReverseMS"); // last: it starts the clock anew
        InitJsonClass(() => new MagnetometerAutoCalibrater(0.001, 1000, 0, 5, clock),
            "CountPerLength", "EllipsoidFitting", "FitCountLeft", "FitThreshold", "LastTimestamp", "Lock", "MaxCount", "NewBlock",
            "NewBlockAccumulation", "Variance", "VectorByBlock");
        InitJsonClass(() => new ByteToShorts(Count: 3, Reverse: false), "ByteToShort");
        InitJsonClass(() => new ByteToShort(CorrectRate: null, MinCount: 10, Reverse: false), "MinCount", "Reverse", "Short");
        InitJsonClass(() => new MeanMaintainer<Vector<double>>(), "Count", "Mean");
        InitJsonClass(() => new ByteToShortByVariance(MinCount: 10, Reverse: false, ThresholdRate: 2),
            "Count", "Reverse", "Short", "ThresholdRate");
        InitJsonClass(() => new EllipsoidFitting(default, CorrectMatrix: null, default),
            "Center", "CorrectMatrixArray", "Radius");
        InitJsonClass(ToJson, ToBlocks);
        InitJsonClass(v => ToJson(new[] { v.x, v.y, v.z }), json => new Vector<int>(FromJson<int[]>(json)));
        InitJsonClass(v => ToJson(new[] { v.x, v.y, v.z }), json => new Vector<double>(FromJson<double[]>(json)));
    }

    private JsonNode ToJson(Blocks blocks)
    {
        var json = new JsonObject();
        foreach (var (key, reading) in blocks) json[key.ToString()] = ToJTokenByImporter(reading);
        return json;
    }

    private Blocks ToBlocks(JsonNode json)
    {
        var blocks = new Blocks();
        foreach (var (key, reading) in json.AsObject())
            blocks[ParseByExporter<Vector<int>>(JsonNode.Parse(key))] = ParseByExporter<Vector<double>>(reading);
        return blocks;
    }
}
