using Fletchwise.Engine.Application;

namespace Fletchwise.Staging;

/// <summary>The player's desktop, where one picture lies.</summary>
/// <param name="picture">null: he finds none</param>
public sealed class Desk(string? picture = null) : IShell
{
    /// <summary>The page that the browser shows; empty: none yet</summary>
    public string Page { get; private set; } = "";

    public void Open(string webAddress) => Page = webAddress;

    public FileChoice ChoosePicture(string title) => new(Task.FromResult(picture));

    public void Restart() { }
}
