using Fletchwise.Engine.Logging;
using Tmds.DBus.Protocol;

namespace Fletchwise.Desktop.Awake;

/// <summary>The one of a Linux desktop: it waits for as long as whoever asked stays on the bus.</summary>
internal sealed class DesktopSaver(Log log) : ISaver
{
    private const string Name = "org.freedesktop.ScreenSaver", Place = "/org/freedesktop/ScreenSaver";

    private Task work = Task.CompletedTask;
    private DBusConnection? bus; // null: it may start

    public void Suspend(bool isSuspended) => work = Ask(work, isSuspended);

    private async Task Ask(Task before, bool isSuspended)
    {
        await before.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        bus?.Dispose();
        bus = null;
        if (!isSuspended || DBusAddress.Session is not { } address) return;
        try
        {
            bus = new DBusConnection(address);
            await bus.ConnectAsync().ConfigureAwait(false);
            await bus.CallMethodAsync(Request(bus)).ConfigureAwait(false);
        }
        catch (DBusExceptionBase exception)
        {
            log.Info("No desktop holds its screen saver off: " + exception.Message);
        }
    }

    private static MessageBuffer Request(DBusConnection bus)
    {
        using var writer = bus.GetMessageWriter();
        writer.WriteMethodCallHeader(Name, Place, Name, "Inhibit", "ss", MessageFlags.NoAutoStart);
        writer.WriteString("Fletchwise");
        writer.WriteString("A bow is no mouse");
        return writer.CreateMessage();
    }
}
