using System.Runtime.InteropServices;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Sound;
using Fletchwise.Engine.Sound.Synthesis;
using Raylib_cs;

namespace Fletchwise.Desktop.Sound;

/// <summary>Lets a mixer be heard. The device asks for samples on its own thread, so a long frame makes no gap.</summary>
public sealed unsafe class SoundDevice : IDisposable
{
    // Raylib plays what is in the middle at 0.6875 of its level on either side.
    private const float CentreGain = 1 / 0.6875f;

    private readonly Mixer mixer;
    private readonly Log log;
    private readonly Fill fill; // kept here: the device calls it for as long as it is open
    private readonly AudioStream stream;
    private bool hasFailed;

    private SoundDevice(Mixer mixer, Log log)
    {
        this.mixer = mixer;
        this.log = log;
        fill = FillNext;
        stream = Raylib.LoadAudioStream(Signal.Rate, sampleSize: 32, channels: 1);
        var callback = (delegate* unmanaged[Cdecl]<void*, uint, void>)Marshal.GetFunctionPointerForDelegate(fill);
        Raylib.SetAudioStreamCallback(stream, callback);
        Raylib.SetAudioStreamVolume(stream, CentreGain);
        Raylib.PlayAudioStream(stream);
    }

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    private delegate void Fill(void* samples, uint count);

    /// <summary>null: this machine has no sound device, and the game plays in silence</summary>
    public static SoundDevice? Open(Mixer mixer, Log log)
    {
        LinuxSound.Hush();
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady()) return new SoundDevice(mixer, log);
        log.Warning("No sound device: the game plays in silence.");
        return null;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    private void FillNext(void* samples, uint count)
    {
        var output = new Span<float>(samples, (int)count);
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
