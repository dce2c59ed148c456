namespace ArclumeSDK.Protocol;

/// <summary>The letters that wake a controller or lay it to sleep, and their pace in real time from "connected" on.</summary>
public sealed record StartUpSequence(string Letters, double LeadSeconds, double StepSeconds)
{
    public static readonly StartUpSequence Sdk9Axis = new("MVIbb1", 2.2, 0.3);
    public static readonly StartUpSequence Sdk6Axis = new("MBB", 2.2, 0.3);
    public static readonly StartUpSequence AppAwake = new("MIbb1w3", 2.3, 0.5);
    public static readonly StartUpSequence AppAsleep = new("MIbb1sS4", 2.3, 0.5);
}
