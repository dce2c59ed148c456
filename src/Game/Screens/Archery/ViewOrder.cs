namespace Fletchwise.Game.Screens.Archery;

/// <summary>What lies over what, above the toolbar.</summary>
internal static class ViewOrder
{
    public const int Display = 0, Turn = 10, Choice = 20, Result = 30, Rules = 40;
}
