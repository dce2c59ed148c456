namespace Fletchwise.App.Server;

/// <summary>What becomes of an answer whose transfer failed, as by an error of the server.</summary>
internal enum Transfer
{
    /// <summary>Its body counts all the same.</summary>
    Plain,

    /// <summary>There is no answer.</summary>
    Guarded,

    /// <summary>There is no answer, and the player reads why.</summary>
    Explained,
}
