namespace Fletchwise.App.Playing;

/// <summary>How long one game has been played and how often was shot, and when the server wants to hear of it.</summary>
public sealed class PlayRecord
{
    private const int ReportSeconds = 60;

    private int reports;

    public float DurationSeconds { get; private set; }

    public int Shots { get; set; }

    public bool IsEnded { get; private set; }

    /// <returns>true: another minute has begun, and wants to be reported</returns>
    public bool PlayUntil(float seconds)
    {
        if (IsEnded) return false;
        DurationSeconds = seconds;
        if (reports > seconds / ReportSeconds) return false;
        reports++;
        return true;
    }

    /// <returns>false: it had ended already</returns>
    public bool End()
    {
        if (IsEnded) return false;
        return IsEnded = true;
    }
}
