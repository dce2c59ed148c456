namespace Fletchwise.Staging.Setbacks;

/// <summary>What becomes of one step between a game and a device.</summary>
public enum Stumble
{
    Lost,
    Twice,
    Late, // a frame or a command: after the next one; an answer: when nobody waits for it any more
    Cut, // an answer: it tells of nothing
    Wrong, // one byte of it
    Refused, // and the link ends
}
