using ArclumeSDK.Bluetooth;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace ArclumeSDK.Protocol;

/// <summary>The letters that wake a controller or lay it to sleep, and their pace in real time from "connected" on.</summary>
public sealed record StartUpSequence(string Letters, float LeadSeconds, float StepSeconds)
{
    public static readonly StartUpSequence Sdk9Axis = new("MVIbb1", 2.2f, 0.3f);
    public static readonly StartUpSequence Sdk6Axis = new("MBB", 2.2f, 0.3f);

    /// <summary>Each letter has its pause after it, the last one too.</summary>
    /// <param name="radio">that reaches the controller; null: the machine's</param>
    public Storyboard Play(Component host, Action<string> write, Action done, Radio? radio = null)
    {
        var board = host.Stage.Tweens.Storyboard().Wait(Radio.Pause(LeadSeconds, radio));
        foreach (var letter in Letters) board.Next(() => write(letter.ToString())).Wait(Radio.Pause(StepSeconds, radio));
        board.Next(done);
        board.Unscaled().On(host);
        return board;
    }
}
