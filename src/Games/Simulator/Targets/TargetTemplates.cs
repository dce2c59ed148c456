using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>All that drills put up, and what becomes of it.</summary>
public static class TargetTemplates
{
    public const string Sphere = "Prefabs/SphereTarget", SmallSphere = "Prefabs/SmallSphereTarget", Broken = "Prefabs/Broken";

    /// <summary>Models everything; worth calling early from another thread.</summary>
    public static void Prepare() => BallTemplates.Prepare();

    public static void AddTo(TemplateSet templates)
    {
        templates.Add(Sphere, BallTemplates.BuildSphere);
        templates.Add(SmallSphere, BallTemplates.BuildSmallSphere);
        templates.Add(Broken, BallTemplates.BuildBroken);
    }
}
