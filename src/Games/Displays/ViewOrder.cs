namespace Fletchwise.Games.Displays;

/// <summary>What lies over what, above the toolbar.</summary>
public static class ViewOrder
{
    public const int Display = 0, Turn = 10, Choice = 20, Result = 30, Rules = 40, Matching = 50;
}
