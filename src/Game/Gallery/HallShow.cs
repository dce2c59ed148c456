/*
 * Loads one place of the simulator and keeps making, hitting and destroying targets in it. Build
 * puts the component on the main camera, and OnStarted starts Show, which waits for the place to
 * load. It then starts one endless routine per target: Walk and Stand in the plywood street, Hang
 * in the other places. The routines share no state, so each keeps its own time.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Simulator.Places;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Game.Gallery;

/// <summary>The places of the shooting simulator as its players see them, with targets that are hit again and again.</summary>
internal sealed class HallShow(string place) : Component
{
    private const float PauseSeconds = 1.5f;
    private const int Walkers = 12;

    private static readonly string[] places =
    [
        SimulatorPlaces.GridHall, SimulatorPlaces.LongLane, SimulatorPlaces.DarkRoom, SimulatorPlaces.TrackHall,
        SimulatorPlaces.PlywoodStreet,
    ];

    private static readonly Color[] colors = ["#14BFED", "#14ED95", "#EDED14", "#EF1111", "#0000FF", "#9400D3"];

    public static Task Prepare() => Task.Run(TargetTemplates.Prepare);

    /// <summary>
    /// Numbers past the last place wrap round: with five places, 5 is the first again and 7 is the
    /// dark room. The number must not be negative, since its remainder would be too.
    /// </summary>
    public static void Build(int number) => _ = new GameObject("Camera")
    {
        Tag = Camera.MainTag, With = [new Camera(), new HallShow(places[number % places.Length])],
    };

    protected override void OnStarted() => Start(Show());

    private IEnumerator<Wait> Show()
    {
        var load = Stage.Scenes.Load(place, SceneMode.Beside);
        // No target is made before the load is over, so none hangs or walks where there is no
        // place yet.
        yield return Wait.For(load);
        if (place == SimulatorPlaces.PlywoodStreet)
        {
            for (var i = 0; i < Walkers; i++) Start(Walk(i));
            Start(Stand());
        }
        else
            for (var i = 0; i < colors.Length; i++) Start(Hang(i));
    }

    private IEnumerator<Wait> Hang(int number)
    {
        while (true)
        {
            var ball = Stage.Templates.Make(TargetTemplates.Sphere).Need<SphereShotTarget>();
            ball.defaultColor = colors[number];
            // The number alone sets the position: x goes from -4 to 4 in steps of 1.6, y cycles
            // through -0.8, 0.2 and 1.2, and z alternates between 7 and 10. Ball 3 hangs at (0.8,
            // -0.8, 10).
            ball.Init(2, ReduceHealthTriggerType.OnClick, number % 2 == 0, ReduceHealthType.Per, MotionType.None,
                new Vector3(number * 1.6f - 4, number % 3 - 0.8f, 7 + number % 2 * 3), null, 0);
            ball.IsRunning = true;
            // This wait grows with the number, from 1 to 3.5 seconds, so a round lasts 4 to 6.5
            // seconds and the balls drift out of step.
            yield return Wait.Seconds(1 + number * 0.5f);
            ball.OnClick();
            yield return Wait.Seconds(PauseSeconds);
            ball.OnClick();
            ball.GameObject.Destroy();
            yield return Wait.Seconds(PauseSeconds);
        }
    }

    private IEnumerator<Wait> Walk(int number)
    {
        while (true)
        {
            var figure = Stage.Templates.Make(TargetTemplates.Walker).Need<AIHumanoidShotTarget>();
            // Two values of x and three of z make six starting points, so walkers 0 and 6 share
            // one. Their different waits below, 2 and 8 seconds, keep them from being hit
            // together.
            figure.InitHumanoidShotTarget(3, new Vector3(number % 2 * 8 - 4, SimulatorPlaces.Floor, 6 + number % 3 * 5));
            figure.InitBoundaryPosition(new(-2, SimulatorPlaces.Floor, 4.5f), new(2, SimulatorPlaces.Floor, 14));
            figure.SetCrouchTimeProportion(0.3f);
            figure.SetSpeed(1.4f);
            yield return Wait.Seconds(2 + number);
            // Three hits on the same part, with a pause after each, the last included, before the
            // figure goes. A round of walker 0 takes 2 + 4.5 + 1.5 = 8 seconds.
            for (var i = 0; i < 3; i++)
            {
                figure.m_HumanoidParts[1].OnClick();
                yield return Wait.Seconds(PauseSeconds);
            }

            figure.GameObject.Destroy();
            yield return Wait.Seconds(PauseSeconds);
        }
    }

    private IEnumerator<Wait> Stand()
    {
        while (true)
        {
            var figure = Stage.Templates.Make(TargetTemplates.Waiter).Need<MozambiqueHumanoidShotTarget>();
            figure.InitHumanoidShotTarget(3, new Vector3(-1.5f, -1.4f, 5));
            figure.InitMozambiqueHumanoidShotTarget();
            // The order of the hits is 1, 2, 0, with a second before each. The figure is destroyed
            // right after the last one.
            foreach (var part in (int[])[1, 2, 0])
            {
                yield return Wait.Seconds(1);
                figure.m_HumanoidParts[part].OnClick();
            }

            figure.GameObject.Destroy();
            yield return Wait.Seconds(PauseSeconds);
        }
    }
}
