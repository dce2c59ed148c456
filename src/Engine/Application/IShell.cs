namespace Fletchwise.Engine.Application;

/// <summary>What the player's system does for the game outside its window.</summary>
public interface IShell
{
    /// <summary>Shows a web page in the player's browser, or one that the game wrote into its own folder for them.</summary>
    void Open(string webAddress);

    /// <summary>Lets the player pick one of the pictures on this machine.</summary>
    FileChoice ChoosePicture(string title);

    /// <summary>Leaves, and starts the program once more.</summary>
    void Restart();
}
