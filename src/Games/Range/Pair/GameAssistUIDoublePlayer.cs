/*
 * Builds the tool column of one archer, at the lower left for player 0 and at the lower right
 * otherwise, and keeps his crosshair in step with the way he aims. OnStarted connects the tools,
 * applies the present state and listens to WayChanged; OnDestroyed ends that listening. The
 * player's own choice of crosshair is kept by InfraredDemo, not here.
 */
using Fletchwise.App.Playing;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Centring;
using Fletchwise.Engine.Canvases;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Archer.Toolbar;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Range.Pair;

/// <summary>What helps one of two archers, at the outer edge of his half.</summary>
public sealed class GameAssistUIDoublePlayer(Marksman archer) : Section
{
    private readonly AimHelps helps = new() { Archer = archer };
    private readonly ToolButton centre = new() { Name = "btnDoIdentity", Icon = Icons.Recenter };
    private readonly ToolSwitch crosshair = new() { Name = "btnCrosshair", Icon = Icons.Crosshair };

    /// <summary>Until then each tool says what it is for: see <see cref="ToolWord.BeginRound"/>.</summary>
    public required double NamedUntilSeconds { get; init; }

    /// <summary>
    /// The cast needs the values of PlayerType to agree with the player numbers.
    /// </summary>
    private PlayerType Player => (PlayerType)archer.Player.Number;

    private bool IsLeft => archer.Player.Number == 0;

    protected override Element Build() => new Area
    {
        Children =
        [
            new Column
            {
                Name = "Tools",
                Place = Place.At(IsLeft ? Alignment.LowerLeft : Alignment.LowerRight,
                    IsLeft ? new(48, 24, 0, 0) : new(0, 24, 48, 0)),
                Children = [helps.Scope, helps.Speed, centre, crosshair],
            },
            .. helps.Tips,
        ],
    };

    protected override void OnStarted()
    {
        centre.CentresWith(() => AutoResetView.AskOnHalf(archer.Player));
        crosshair.Changed = SwitchCrosshair;
        // Called once by hand, because WayChanged only tells of later changes.
        ShowWhatServes();
        archer.Player.WayChanged += ShowWhatServes;
        helps.OpenSpeed();
        ToolWord.Explain(
            NamedUntilSeconds, IsLeft, (helps.Scope, 201), (helps.Speed, 202), (centre, 203), (crosshair, 306));
    }

    protected override void OnFrame() => helps.Look();

    /// <summary>
    /// Without this, the player's event would go on calling a view that is gone.
    /// </summary>
    protected override void OnDestroyed() => archer.Player.WayChanged -= ShowWhatServes;

    /// <summary>Whoever aims by the motion of a bow always sees where.</summary>
    private void ShowWhatServes()
    {
        crosshair.IsVisible = archer.Player.FollowsLight;
        // Only a stored false hides the crosshair, and only for a player who follows the light.
        // With no InfraredDemo the comparison is null != false, which is true, so it is seen.
        var isSeen = !archer.Player.FollowsLight || InfraredDemo.ins?.bInitDoubleCrosshairShow(Player) != false;
        // Set silently: otherwise SwitchCrosshair would store a state that the player did not
        // choose.
        crosshair.SetWithoutNotify(isSeen);
        archer.CrossHair?.SetOnlyShow(isSeen);
    }

    private void SwitchCrosshair(bool isOn)
    {
        archer.CrossHair?.SetOnlyShow(isOn);
        InfraredDemo.ins?.setDoubleCrosshairValue(Player, isOn);
    }
}
