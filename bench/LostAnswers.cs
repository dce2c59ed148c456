/*
 * Plays a short scene against a mocked Bluetooth service on the system bus, which is told at which
 * call to stumble and whether to refuse it or stay silent. Play arms the mock before the radio
 * exists, so that calls from the very start can be hit, then repeats aiming, pressing and shooting
 * until one try works. Its local Do sends the mock an action and steps the game in real time; Tell
 * carries each message to the bus.
 */
using System.Diagnostics;
using ArclumeSDK.Linux;
using ArclumeSDK.Virtual;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;
using Fletchwise.Staging;
using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Lets a system's Bluetooth refuse each call of the game, or never answer it. In real time, and within <c>scripts/bow</c>.
/// </summary>
public static class LostAnswers
{
    /// <summary>
    /// One try takes about 6 s, so a run that never recovers ends after some two minutes.
    /// </summary>
    private const int MostTries = 20;

    public static void Run() => EachStep.Fail(["link"], ["refused", "silent"],
        static (_, how, step) => Play(isSilent: how == "silent", step));

    private static string? Play(bool isSilent, int? step)
    {
        Tell("Stumble", $"int32:{step ?? int.MaxValue}", isSilent ? "boolean:true" : "boolean:false");
        var clock = Stopwatch.StartNew();
        using var radio = new LinuxBluetooth(new Log());
        using var game = new GameStage(new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: radio);
        game.Stage.Scenes.Add("Quiet", static () => { });
        game.Load("Quiet");
        game.Stage.Store.Set("CalibrateDataStorage_{C4:64:E3:0A:1B:01}_1.0.0", new VirtualController().CalibrationRecord);
        var (shots, isRight) = (0, false);
        game.Find<ShootCheck>().Measured += _ => shots++;
        for (var tries = 0; tries < MostTries && !(isRight && shots > 0); tries++)
        {
            if (BluetoothAim.ins is { status: BluetoothStatusEnum.Connect, Progress: OwnLink.None } own) own.DoConnect();
            Do("aim 0 0", 2);
            Do("button short", 1);
            Do("aim 10 -5", 2);
            // The bow is told 10 and -5, and Euler takes them the other way round. Shots are
            // counted afresh from here, so aim and shot must both succeed in the same try.
            isRight = BluetoothAim.ins?.curMac is not null && PlayerAim.First.NewTurn.AngleTo(Rotation.Euler(-5, 10)) < 1;
            shots = 0;
            Do("shoot", 1);
        }

        Console.WriteLine($"  {step}: {clock.Elapsed.TotalSeconds:0} s");
        // This disarms the mock for the next run, and its answer decides the result: without
        // "true" in it, a run with a step returns null. The run without a step always gives its
        // verdict.
        return Tell("Stumble", $"int32:{int.MaxValue}", "boolean:false").Contains("true") || step is null
            ? $"aims right: {isRight}, shoots: {shots > 0}" : null;

        void Do(string what, double seconds)
        {
            Tell("Tell", "string:" + what);
            var watch = Stopwatch.StartNew();
            // Each step gets the time that really passed, not a fixed 10 ms, so the game's clock
            // keeps up with the mock's.
            for (var last = 0.0; last < seconds;)
            {
                Thread.Sleep(10);
                var now = watch.Elapsed.TotalSeconds;
                game.Stage.Step((float)(now - last));
                last = now;
            }
        }
    }

    private static string Tell(string method, params string[] values)
    {
        using var sent = Process.Start(new ProcessStartInfo("dbus-send",
            ["--system", "--print-reply=literal", "--dest=org.bluez", "/", "org.bluez.Mock." + method, .. values])
        {
            RedirectStandardOutput = true,
        })!;
        return sent.StandardOutput.ReadToEnd();
    }
}
