/*
 * Registers the sensor scene and sets up the tools that go with it. AddTo makes the tools at once,
 * while Build makes the bow, needles, plots and ellipsoid when the scene is built. Build hands the
 * same objects to the scene and to SensorDisplay, which feeds them from then on.
 */
using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Device.Diagnosis;

/// <summary>What a controller's sensors say, for developers.</summary>
public static class SensorScene
{
    /// <summary>
    /// Also the size of the plot's texture: one column and one row to a unit.
    /// </summary>
    private const int PlotUnits = 560, PlotHeight = 120;
    private const float VectorsMeters = 0.8f; // to the right of the bow

    // Far from the readings: no camera sees both.
    private static readonly Vector3 bowPlace = new(0, 0, 500);

    /// <param name="relay">see <see cref="BluetoothClient"/>; null: none</param>
    /// <param name="shotLog">see <see cref="ShotLog"/>; null: none</param>
    public static void AddTo(Stage stage, string? relay, string? shotLog)
    {
        stage.Scenes.Add("Sensors", Build, static () => Task.Run(HeldBow.Prepare));
        var tools = new GameObject("Diagnosis") { With = [new BluetoothShoot()] };
        tools.Persist();
        // Without this component BluetoothClient.ins stays null, and its uploads do nothing.
        if (relay is not null) tools.Add(new BluetoothClient(relay));
        if (shotLog is not null) tools.Add(new ShotLog(shotLog));
    }

    private static void Build()
    {
        var bow = HeldBow.Build();
        bow.Transform.Position = bowPlace;
        new GameObject("Eye")
        {
            // Takes a quarter of the screen that the three cameras of Ellipse leave free.
            With =
            [
                new Camera { Viewport = new(0, 0, 0.5f, 0.5f), Clear = ClearKind.Colour, Depth = 4, FieldOfViewDegrees = 45 },
            ],
        }.Transform.Position = bowPlace - Vector3.UnitZ * 2;
        var vectors = new TestVector();
        // An object of its own, not a child of the bow: the needles don't turn with it.
        _ = new GameObject("Vectors") { At = bowPlace + Vector3.UnitX * VectorsMeters, With = [vectors] };
        var (turn, arrow) = (new LuUIRawImageTester(PlotUnits, PlotHeight), new LuUIRawImageTester(PlotUnits, PlotHeight));
        Sheets.Make("Sensors", new Column
        {
            Width = PlotUnits, Spacing = 12, Place = Place.At(Alignment.LowerRight, new Edges(0, 24, 24, 0)),
            Children = [new DebugConnectArrow(), new Plot(turn), new Plot(arrow)],
        }, Theme.Night);
        // Both must sit on one object, because SensorDisplay looks for the Ellipse beside it.
        _ = new GameObject("Sensors") { With = [new Ellipse(), new SensorDisplay(bow.Transform, vectors, turn, arrow)] };
    }

    private sealed class Plot : Element
    {
        private readonly LuUIRawImageTester plot;

        public Plot(LuUIRawImageTester plot) => (this.plot, Height) = (plot, PlotHeight);

        /// <summary>
        /// The plot becomes a component of this element's object and adds its picture there;
        /// SensorDisplay draws on the same instance.
        /// </summary>
        protected override void Compose(Surround surround) => GameObject.Add(plot);
    }
}
