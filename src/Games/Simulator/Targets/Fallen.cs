using System.Numerics;
using Fletchwise.Content.Models;
using Fletchwise.Engine.Modelling;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Places;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>A figure that is done with: it tips over like a skittle, lies for a moment, and is gone.</summary>
internal sealed class Fallen(CreatureRenderer skin) : Component
{
    private const float LieSeconds = 1.5f, SinkSeconds = 0.35f, SinkMeters = 0.5f, FallPerSecond = 9.81f;

    private float seconds, speed;

    /// <param name="standing">whose place it takes</param>
    public static void Lay(CreatureRenderer standing, Transform place)
    {
        var cloth = new Material(standing.Material);
        cloth.Set(Material.ColorName, Color.White); // it still glows from the hit
        var skin = new CreatureRenderer(standing.Creature, cloth);
        var body = new GameObject("Fallen") { Scaled = place.Scale, With = [skin, new Fallen(skin)] };
        body.Transform.Position = place.Position;
        body.Transform.Rotation = place.Rotation;
        skin.Act(TrainingFigure.Fall, 0);
    }

    protected override void OnFrame()
    {
        seconds += Clock.FrameSeconds;
        skin.Act(TrainingFigure.Fall, MathF.Min(seconds, LieSeconds));
        if (seconds > LieSeconds + SinkSeconds) GameObject.Destroy();
        else if (seconds > LieSeconds) Transform.Position -= new Vector3(0, SinkMeters / SinkSeconds * Clock.FrameSeconds, 0);
        else Drop();
    }

    /// <summary>Down from whatever it stood on.</summary>
    private void Drop()
    {
        var place = Transform.Position;
        if (place.Y <= SimulatorPlaces.Floor) return;
        speed += FallPerSecond * Clock.FrameSeconds;
        Transform.Position = place with { Y = MathF.Max(place.Y - speed * Clock.FrameSeconds, SimulatorPlaces.Floor) };
    }
}
