namespace Fletchwise.App.Server;

/// <summary>The open line of an entity.</summary>
public sealed class Channel(Action<string> write, Action end)
{
    public void writeAndFlush(string text) => write(text);

    public void close() => end();
}
