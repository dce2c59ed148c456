using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>Says at which edge of the picture the aim has stopped.</summary>
public static class OutBoundHint
{
    private const int Order = -3;

    /// <param name="edge">gives one of <see cref="AimEdge"/></param>
    public static void Build(Func<int> edge)
        => Build(new CrossHairOutBoundChecker1 { FetchOutBoundIndex = edge, outTip = Raise() });

    /// <param name="crossHair">moves freely over the screen</param>
    public static void Build(RectTransform crossHair)
        => Build(new CrossHairOutBoundChecker1 { crossHair = crossHair, outTip = Raise() });

    private static void Build(CrossHairOutBoundChecker1 checker) => new GameObject("OutBoundChecker").Add(checker);

    private static GameObject Raise()
    {
        var toast = new Toast { Name = "OutBoundTip", Place = Place.At(Alignment.LowerCenter, new(0, 96, 0, 0)) };
        _ = Sheets.Make("CrossHairOutBoundChecker1", new Area { Children = [toast] }, Theme.Night, Order);
        return toast.GameObject;
    }
}
