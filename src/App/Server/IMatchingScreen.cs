namespace Fletchwise.App.Server;

/// <summary>The screen that waits for an opponent.</summary>
public interface IMatchingScreen
{
    /// <summary>
    /// Travels with its invitations: a refusal tells which of them is meant. Where one was accepted, it's the key of that one.
    /// </summary>
    string viewUUID { get; }

    /// <summary>Whose answer it waits for; 0: nobody's</summary>
    int AskedPlayer { get; }

    /// <summary>The other one doesn't come; null: it doesn't matter to it</summary>
    Action? eventOnRejectPKInvite { get; }

    /// <summary>The match is found, and <see cref="Playing.GlobalData"/> tells which one.</summary>
    void EnterGameSceneOnMatchSuccess();
}
