namespace ArclumeSDK.Virtual;

/// <summary>The calibration of a faultless sensor: no drift, and a field of 50 units around the origin.</summary>
internal static class FactoryCalibration
{
    private const string Word = """{"MinCount":0,"Reverse":false,"Short":0}""";
    private const string Words = $$"""{"ByteToShort":[{{Word}},{{Word}},{{Word}}]}""";

    private const string Field =
        """{"Center":[0.0,0.0,0.0],"CorrectMatrixArray":[[0.02,0.0,0.0],[0.0,0.02,0.0],[0.0,0.0,0.02]]""" +
        ""","Radius":[50.0,50.0,50.0]}""";

    private const string Magnetometer =
        $$"""{"CountPerLength":6.0,"EllipsoidFitting":{{Field}},"FitCountLeft":0,"FitThreshold":100""" +
        ""","LastTimestamp":1700000000000,"Lock":true,"MaxCount":1000,"NewBlock":0,"NewBlockAccumulation":0.0""" +
        ""","Variance":0.0,"VectorByBlock":null}""";

    public const string Record =
        """{"AccByteIndex":[-3,-2,-1],"GyrByteIndex":[-3,-2,-1],"MagByteIndex":[3,2,-1]""" +
        $$""","ByteToAcc":{{Words}},"ByteToGyr":{{Words}},"ByteToMag":{{Words}}""" +
        $$""","GyrCalibrater":{"Count":2000,"Mean":[0.0,0.0,0.0]},"MagCalibrater":{{Magnetometer}},"ByteReverseMS":true}""";
}
