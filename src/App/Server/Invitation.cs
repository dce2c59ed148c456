using Fletchwise.App.Playing;

namespace Fletchwise.App.Server;

/// <summary>Somebody would like to play a match.</summary>
/// <param name="RoomKey">names the invitation to the server</param>
/// <param name="IsRematch">the same two have just played</param>
public sealed record Invitation(MatchPlayerInfo Inviter, int GameType, string RoomKey, bool IsRematch);
