namespace Fletchwise.Desktop.Rendering;

/// <summary>
/// How long chip or processor work at a picture, without what they wait for. The answer comes some pictures later, and only
/// then the next one is measured.
/// </summary>
internal sealed class DrawingTime(GraphicsChip chip)
{
    private readonly uint query = chip.MakeTimeQuery();
    private bool isMeasuring, isAnswerDue;

    /// <summary>To be called before a picture is drawn.</summary>
    /// <returns>the milliseconds that an earlier one took; null: nothing new is known</returns>
    public double? Begin()
    {
        if (query == 0) return null;
        var answer = isAnswerDue ? chip.FindMilliseconds(query) : null;
        if (isAnswerDue && answer is null) return null;
        chip.BeginTime(query);
        (isMeasuring, isAnswerDue) = (true, true);
        return answer;
    }

    public void End()
    {
        if (isMeasuring) chip.EndTime();
        isMeasuring = false;
    }
}
