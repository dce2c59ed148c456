using System.Runtime.InteropServices;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;
using Raylib_cs;

namespace Fletchwise.Desktop.Sound;

/// <summary>Lets a stage be heard. The device asks for samples on its own thread, so a long frame makes no gap.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    // Raylib plays what is in the middle at 0.6875 of its level on either side.
    private const float CentreGain = 1 / 0.6875f;

    private static readonly TimeSpan FarewellAtMost = TimeSpan.FromSeconds(2);

    private readonly Stage stage;
    private readonly Log log;
    private readonly Mixer mixer;
    private readonly Fill fill; // kept here: the device calls it for as long as it is open
    private readonly AudioStream stream;
    private bool hasFailed;

    private SoundDevice(Stage stage)
    {
        this.stage = stage;
        log = stage.Log;
        mixer = new Mixer(log);
        fill = FillNext;
        stream = Raylib.LoadAudioStream(Signal.Rate, sampleSize: 32, Mixer.Channels);
        var callback = (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(fill);
        Raylib.SetAudioStreamCallback(stream, callback);
        Raylib.SetAudioStreamVolume(stream, CentreGain);
        Raylib.PlayAudioStream(stream);
        stage.Mixer = mixer;
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate void Fill(void* samples, uint count);

    /// <summary>null: this machine has no sound device, and the game plays in silence</summary>
    public static SoundDevice? Open(Stage stage)
    {
        // A missing device is told once and in our words.
        LinuxSound.Hush();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        if (Raylib.IsAudioDeviceReady()) return new SoundDevice(stage);

        stage.Log.Warning("There is no sound device: the game plays in silence.");
        return null;
    }

    /// <summary>Where the system's sound service has ended, the device never closes: nobody who leaves waits for it.</summary>
    public void Dispose()
    {
        stage.Mixer = null;
        var closing = new Thread(Close) { Name = "Sound", IsBackground = true };
        closing.Start();
        if (!closing.Join(FarewellAtMost)) log.Warning("The sound device doesn't answer any more: it is left as it is.");
    }

    private void Close()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
        GC.KeepAlive(fill);
    }

    private void FillNext(void* samples, uint count)
    {
        var output = new Span<float>(samples, (int)count * Mixer.Channels);
        try
        {
            if (!hasFailed) mixer.Mix(output);
            else output.Clear();
        }
        catch (Exception exception)
        {
            // On the device's own thread nobody else would catch it.
            hasFailed = true;
            output.Clear();
            log.Error("The sound stopped", exception);
        }
    }
}
