using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Wall.Displays;

/// <summary>Says at which edge of the picture the aim has stopped.</summary>
internal static class OutBoundHint
{
    private const int Order = -3;

    /// <param name="edge">as <see cref="Shooting.AimLimits"/> counts them</param>
    public static void Build(Func<int> edge)
    {
        var toast = new Toast { Name = "OutBoundTip", Place = Place.At(Engine.Canvases.Alignment.LowerCenter, new(0, 96, 0, 0)) };
        var sheet = Sheets.Make("CrossHairOutBoundChecker1", new Area { Children = [toast] }, Theme.Night, Order);
        sheet.Add(new CrossHairOutBoundChecker1 { outTip = toast.GameObject, FetchOutBoundIndex = edge });
    }
}
