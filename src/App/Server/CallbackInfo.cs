namespace Fletchwise.App.Server;

/// <summary>Somebody waits for an answer.</summary>
/// <param name="deadTime">in Unix milliseconds: from then on he may be forgotten</param>
internal readonly record struct CallbackInfo(Delegate callback, long deadTime);
