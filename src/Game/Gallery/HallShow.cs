using System.Numerics;
using Fletchwise.Content.Places;
using Fletchwise.Content.Places.Halls;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Simulator.Targets;

namespace Fletchwise.Game.Gallery;

/// <summary>The halls of the shooting simulator as its players see them, with targets that are hit again and again.</summary>
internal sealed class HallShow : Component
{
    private const float PauseSeconds = 1.5f;

    private static readonly Func<Scenery>[] halls =
    [
        static () => DrillHalls.Grid, static () => DrillHalls.Lane, static () => DrillHalls.Dark, static () => DrillHalls.Track,
        static () => TrainingStreet.Scenery,
    ];

    private static readonly Color[] colors = ["#14BFED", "#14ED95", "#EDED14", "#EF1111", "#0000FF", "#9400D3"];

    public static Task Prepare(int hall) => Task.WhenAll(halls[hall % halls.Length]().Ready, Task.Run(TargetTemplates.Prepare));

    public static void Build(int hall)
    {
        halls[hall % halls.Length]().Build("Hall");
        _ = new GameObject("Camera") { Tag = Camera.MainTag, With = [new Camera(), new HallShow()] };
    }

    protected override void OnStarted()
    {
        for (var i = 0; i < colors.Length; i++) Start(Show(i));
    }

    private IEnumerator<Wait> Show(int number)
    {
        while (true)
        {
            var ball = Stage.Templates.Make(TargetTemplates.Sphere).Need<SphereShotTarget>();
            ball.defaultColor = colors[number];
            ball.Init(2, ReduceHealthTriggerType.OnClick, number % 2 == 0, ReduceHealthType.Per, MotionType.None,
                new Vector3(number * 1.6f - 4, number % 3 - 0.8f, 7 + number % 2 * 3), null, 0);
            ball.IsRunning = true;
            yield return Wait.Seconds(1 + number * 0.5f);
            ball.OnClick();
            yield return Wait.Seconds(PauseSeconds);
            ball.OnClick();
            ball.GameObject.Destroy();
            yield return Wait.Seconds(PauseSeconds);
        }
    }
}
