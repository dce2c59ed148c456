using ArclumeSDK.Protocol;
using Fletchwise.Engine.Time;

namespace Fletchwise.Device.Linking;

/// <summary>Sends a controller its one-letter commands, no faster than it can take them, one sequence after the other.</summary>
public sealed class CommandQueue(LinkKeeper link)
{
    private const string Awake = "MIbb1w3";

    // No answer tells whether one of these got lost: a bow would aim or shoot in vain until its next link.
    private const string Sensors = "w3";

    private const float LeadSeconds = 0.3f;
    private const float StepSeconds = 0.5f;

    private readonly Queue<CmdToSend> cmdWaitingList = new();
    private Storyboard? playing; // null: no sequence is under way

    public bool isSendCmdLocked => playing is not null;

    /// <summary>The controller was told to send what it senses.</summary>
    public bool isStartUp { get; private set; }

    /// <summary>Wakes a controller that has just been connected.</summary>
    public void InitWhenConenct()
    {
        SendCDM(new(Awake, () => isStartUp = true));
        SendCDM(new(Sensors));
    }

    public void SendCDM(CmdToSend cmd)
    {
        cmdWaitingList.Enqueue(cmd);
        if (!isSendCmdLocked) PlayNext();
    }

    public void RequestBattery()
    {
        if (isStartUp && !isSendCmdLocked) link.Write(Command.Battery);
    }

    /// <summary>Nothing more is sent to a controller that is gone.</summary>
    public void Stop()
    {
        playing?.Kill();
        playing = null;
        isStartUp = false;
        cmdWaitingList.Clear();
    }

    private void PlayNext()
    {
        while (cmdWaitingList.TryDequeue(out var cmd))
        {
            if (cmd.CanDo?.Invoke() == false) continue;
            Play(cmd);
            return;
        }
    }

    private void Play(CmdToSend cmd)
        => playing = new StartUpSequence(cmd.Cmds, LeadSeconds, StepSeconds).Play(link, link.Write, () =>
        {
            playing = null;
            cmd.OnComplete?.Invoke();
            if (playing is null) PlayNext();
        }, link.OwnRadio);
}
