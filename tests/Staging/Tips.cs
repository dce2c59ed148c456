using Fletchwise.Engine.Canvases;

namespace Fletchwise.Staging;

public static class Tips
{
    /// <summary>What the tip on the screen says; null: there is none.</summary>
    public static string? TipText(this GameStage game)
        => game.Stage.Find("TipGroup/Tip/Text")?.Need<TextGraphic>().Content;
}
