using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Menus.Home;

/// <summary>The date and the time of day.</summary>
public sealed class HomeView_Time : Section
{
    private const long MillisecondsPerMinute = 60_000;

    // As wide as the date: the time stands below it.
    private readonly Caption text = new() { Name = "Text", Width = 112, Align = Alignment.MiddleRight, IsSteady = true };
    private long shownMinute = -1;

    public string CurrrentTimeText => text.Text;

    protected override Element Build() => text;

    protected override void OnFrame()
    {
        var minute = Clock.UnixMilliseconds / MillisecondsPerMinute;
        if (minute == shownMinute) return;
        shownMinute = minute;
        var now = DateTimeOffset.FromUnixTimeMilliseconds(Clock.UnixMilliseconds).ToLocalTime();
        text.Text = $"{now.Year:D4}/{now.Month:D2}/{now.Day:D2} {now.Hour:D2}:{now.Minute:D2} ";
    }
}
