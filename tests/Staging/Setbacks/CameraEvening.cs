/*
 * Plays evenings with a virtual gun and a simulated camera, one step of which can be made to go
 * wrong, and tells as text how well the gun aims afterwards. Each evening arms the camera with
 * StumbleOnce, links the gun in Take, gets the corners of the screen by one of three ways and
 * shoots in a quiet scene. Take also hooks up the handlers that write aim and shots, so it has to
 * come before the shooting and before Look. Look then puts the camera right and measures three
 * places.
 */
using System.Globalization;
using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Game;
using Fletchwise.Menus.Cameras;
using Fletchwise.Ui.Views;
using Fletchwise.Vision.Cameras;
using Fletchwise.Vision.Geometry;

namespace Fletchwise.Staging.Setbacks;

/// <summary>
/// What a player does with a gun and his camera while one step between it and the game goes wrong. It has to end as if all had
/// gone well.
/// </summary>
public sealed class CameraEvening : IDisposable
{
    private const int MostTries = 4;
    private const float RightPixels = 12;
    private const string Refusal = "设置控制值失败"; // told in the log, and of no other harm

    private static readonly Vector2 Window = new(1280, 720);

    private static readonly Dictionary<string, Action<CameraEvening>> evenings = new()
    {
        ["automatic"] = static evening =>
        {
            evening.StumbleOnce();
            evening.Take();
            var wizard = evening.OpenWizard();
            // The screen is looked for at most four times. If it is still not found after the
            // fourth, the exception leaves Play, so the caller gets no text at all.
            for (var tries = 0; Found is null; tries++)
            {
                if (tries == MostTries) throw new TimeoutException("The screen can't be found");
                wizard.OnClick_EnterAuto();
                evening.game.Advance(6);
            }

            wizard.OnClick_EnterGame();
            evening.Play();
        },
        ["by hand"] = static evening =>
        {
            evening.StumbleOnce();
            evening.Take();
            var wizard = evening.OpenWizard();
            // The condition itself presses the button, so it is pressed again each time it is
            // asked, until the last of the four handles is there.
            evening.game.Wait(() =>
            {
                wizard.OnClick_EnterManual();
                return evening.game.Stage.Find("pos4") is not null;
            }, 10);
            var corners = evening.Corners();
            // The handles go round the screen, so D comes before C here, unlike in the stored list
            // of "known".
            Vector2[] round = [corners.A, corners.B, corners.D, corners.C];
            for (var i = 0; i < round.Length; i++)
            {
                var handle = evening.game.Stage.Find($"pos{i + 1}")!.Need<RectTransform>();
                // Corners run from 0 to 1, handles from the middle of the window. A corner at
                // (0.25, 0.75) thus puts its handle at (-320, 180).
                handle.AnchoredPosition = (round[i] - new Vector2(0.5f)) * Window;
            }

            // Stops as soon as the wizard has closed. If it is still open after four confirmations
            // nothing is thrown, and the evening goes on to its measured end.
            for (var tries = 0; tries < MostTries && wizard.GameObject.IsActive; tries++)
            {
                wizard.onConfirmation();
                evening.game.Advance(1);
            }

            evening.Play();
        },
        ["known"] = static evening =>
        {
            var corners = evening.Corners();
            Vector2[] known = [corners.A, corners.B, corners.C, corners.D];
            // The comma parts x from y and the semicolon parts the corners, so the numbers need a
            // decimal point whatever the culture. The list has to be stored before Take loads the
            // first scene.
            evening.game.Stage.Store.Set("ScreenLocateVectorList", string.Join(';',
                known.Select(static corner => string.Create(CultureInfo.InvariantCulture, $"{corner.X},{corner.Y}"))));
            evening.StumbleOnce();
            evening.Take();
            evening.Play();
        },
    };

    private readonly SimulatedCamera eye = new() { LightRadii = [3] };
    private readonly StumblingCamera camera;
    private readonly GameStage game;
    private readonly int? step;
    private Vector2 aim;
    private int shots;

    private CameraEvening(Stumble how, int? step)
    {
        this.step = step;
        camera = new StumblingCamera(eye, how);
        game = new GameStage(
            new GameStart
            {
                IsStandalone = true, Camera = () => camera, Mouse = new VirtualController(), Controller = "Pistol K7",
            },
            controller: "Pistol K7");
    }

    public static string[] Names => [.. evenings.Keys];

    private static object? Found => InfraredCameraHelper.GetInstance().getScreenLocate()?.ScreenIdentification.QuadAuto;

    /// <param name="step">the number of the one that goes wrong; null: none does</param>
    /// <returns>how all stands at the end; null: there were not so many steps</returns>
    public static string? Play(string name, Stumble how, int? step = null)
    {
        using var evening = new CameraEvening(how, step);
        evenings[name](evening);
        // Below zero the chosen step has been reached. This is asked before Look, which sets the
        // count anew.
        return step is null || evening.camera.StepsLeft < 0 ? evening.Look() : null;
    }

    public void Dispose() => game.Dispose();

    private void StumbleOnce() => camera.StepsLeft = step ?? int.MaxValue;

    /// <summary>
    /// Dividing by the size of the picture makes the corners independent of it: (80, 180) becomes
    /// (0.25, 0.75).
    /// </summary>
    private Corners Corners() => eye.CornersAt(320, 240).Each(static corner => corner / new Vector2(320, 240));

    /// <summary>The gun is linked, and the camera on.</summary>
    private void Take()
    {
        game.Load("Home").Advance(2);
        // Both handlers are added before the gun is linked, so that nothing it reports from then
        // on is missed.
        game.Find<ShootCheck>().Measured += _ => shots++;
        InfraredCameraHelper.GetInstance().OnPositionUpdate += (place, _) => aim = place;
        game.Find<BluetoothAim>().DoConnect();
        game.Advance(5);
    }

    private InfraredScreenPositioningView OpenWizard()
    {
        ViewManager2.ShowView(ViewManager2.Path_InfraredScreenPositioningView);
        game.Advance(1);
        var wizard = game.Find<InfraredScreenPositioningView>();
        wizard.enterFromInfraredDemo = true;
        return wizard;
    }

    private void Play()
    {
        game.Stage.Scenes.Add("GameQuiet", static () => { });
        game.Load("GameQuiet").Advance(0.5f);
        foreach (var place in (ReadOnlySpan<Vector2>)[new(0.3f, 0.3f), new(0.8f, 0.6f)])
        {
            // The light gets time to be seen before the shot, and the shot time to be counted
            // before the light moves on.
            eye.Shine([place]);
            game.Advance(1.5f);
            game.Controller.Shoot();
            game.Advance(0.5f);
        }
    }

    private string Look()
    {
        camera.StepsLeft = int.MaxValue;
        var ends = new List<string>();
        foreach (var place in (ReadOnlySpan<Vector2>)[new(0.2f, 0.7f), new(0.5f, 0.5f), new(0.9f, 0.2f)])
        {
            eye.Shine([place]);
            game.Advance(1.5f);
            // Places run from 0 to 1 and are scaled to pixels. For (0.5, 0.5) the goal is (640,
            // 360); an aim at (646, 368) is 10 pixels off and still right, while from 12 on the
            // distance is told.
            var off = Vector2.Distance(aim, place * Window);
            ends.Add(off < RightPixels ? "aims right" : $"aims {off:0} pixels off");
        }

        var controls = string.Join(' ', camera.Controls.Select(static control => $"{control.Name} {control.Value}"));
        var errors = string.Join(' ', game.Errors.Where(static error => !error.StartsWith(Refusal, StringComparison.Ordinal)));
        return string.Join('\n', [.. ends, $"shots: {shots}", $"camera: {controls}", $"errors: {errors}"]);
    }
}
