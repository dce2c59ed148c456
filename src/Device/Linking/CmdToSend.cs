namespace Fletchwise.Device.Linking;

/// <summary>One-letter commands to send in order.</summary>
/// <param name="CanDo">asked when its turn comes; null: always</param>
public sealed record CmdToSend(string Cmds, Action? OnComplete = null, Func<bool>? CanDo = null);
