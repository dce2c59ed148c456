using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Displays;

/// <summary>
/// Online, whoever isn't on turn looks through the other's eyes: a frame in the other's colour tells that nothing here obeys him.
/// </summary>
public sealed class WatchFrame : Element
{
    private const float Thickness = 10;

    // On a low screen they reach down to the corner.
    private const float BesideToolsUnits = 148;

    private const float AboveEdgeUnits = 32, AboveMagazineUnits = 80;

    public WatchFrame() => IsVisible = false;

    private static int Other => 1 - GlobalData.playerIndexInRoom;

    /// <param name="player">whose turn it is; null: nobody's</param>
    public void Show(int? player) => IsVisible = MatchPlayers.AreApart && player == Other;

    protected override void Compose(Surround surround)
    {
        if (!MatchPlayers.AreApart) return;
        GameObject.Add(new Plate
        {
            Color = Color.Clear, Frame = Other == 0 ? surround.Theme.Blue : surround.Theme.Orange, FrameWidth = Thickness,
            IsHitTarget = false,
        });
        new Glass
        {
            Name = "Watched", Padding = new Edges(12, 10, 30, 10), Radius = 38,
            Place = Place.At(Alignment.LowerRight,
                new Edges(0, GlobalData.IsGun ? AboveMagazineUnits : AboveEdgeUnits, BesideToolsUnits, 0)),
            Children =
            [
                new Face { Size = 56 }.ShowingPlayer(Other),
                new Heading { Key = "pk_turn", Arguments = [MatchPlayers.NameOf(Other)], Wraps = false },
            ],
        }.Raise(Transform, surround with { Flow = null });
    }
}
