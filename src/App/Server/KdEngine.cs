using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Server;

/// <summary>Connects entities with the business server.</summary>
public static class KdEngine
{
    private static readonly Slot<string> Address = new(() => "");

    /// <summary>Of the last <see cref="boot"/>.</summary>
    public static string url { get => Address.Value; private set => Address.Value = value; }

    public static void boot(string url, KdEntity entity)
    {
        KdEngine.url = url;
        bootNew(url, entity);
    }

    /// <summary>In place of the line that the entity had.</summary>
    public static void bootNew(string url, KdEntity entity)
    {
        entity.Line?.Replace();
        entity.Line = new WebSocketServer(url, entity);
        entity.Line.Open();
    }

    public static void reboot(KdEntity entity) => bootNew(url, entity);
}
