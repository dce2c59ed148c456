using Fletchwise.Ui.Timing;

namespace Fletchwise.Menus.Account;

/// <summary>A minute between two codes. It is shared by all screens of one kind: opening one anew doesn't shorten it.</summary>
internal sealed class SendPause
{
    private const long PauseMilliseconds = 60_000;
    private const long SecondMilliseconds = 1000;

    private long sentAt; // 0: none was sent yet

    /// <summary>Less than a whole second counts as none.</summary>
    public long SecondsLeft => MillisecondsLeft / SecondMilliseconds;

    public bool IsOver => MillisecondsLeft <= 0;

    private long MillisecondsLeft
    {
        get
        {
            var now = TimeUtils.GetTimestamp();
            // A clock that was put back keeps nobody waiting.
            return now < sentAt ? 0 : sentAt + PauseMilliseconds - now;
        }
    }

    public void Begin() => sentAt = TimeUtils.GetTimestamp();
}
