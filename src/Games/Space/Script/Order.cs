namespace HyperspaceGame;

/// <summary>A group of targets that come together.</summary>
/// <param name="ShowTime">how long they stay, in seconds</param>
/// <param name="WaitTime">from the end of the last one to the next order, in seconds</param>
public readonly record struct Order(int Big, int Middle, int Small, MoveType MoveType, float ShowTime, float WaitTime)
{
    public int Targets => Big + Middle + Small;
}
