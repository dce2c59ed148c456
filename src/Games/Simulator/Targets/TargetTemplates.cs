/*
 * Names the simulator's target templates by path and makes objects from them. AddTo registers a
 * builder under each path, Make looks a path up in the current stage and places what it finds, and
 * Prepare has the ball, figure and spider models ready beforehand. Make therefore needs its path
 * to be registered on that stage first; an unknown one ends in a TemplateMissingException.
 */
using System.Numerics;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Simulator.Targets;

/// <summary>All that drills put up, and what becomes of it.</summary>
public static class TargetTemplates
{
    public const string Sphere = "Prefabs/SphereTarget", SmallSphere = "Prefabs/SmallSphereTarget", Broken = "Prefabs/Broken",
        Walker = "Prefabs/AIHumanoidShotTarget", Waiter = "Prefabs/MozambiqueHumanoidShotTarget",
        BrokenEffect = "Prefabs/BrokenEffect", Fragments = "Prefabs/Fragments";

    /// <summary>Models everything; worth calling early from another thread.</summary>
    public static void Prepare()
    {
        BallTemplates.Prepare();
        FigureTemplates.Prepare();
        SpiderTemplate.Prepare();
    }

    /// <summary>There from the beginning: what it gives off must not begin elsewhere.</summary>
    public static GameObject Make(string path, Vector3 place, Quaternion? turn = null)
        => (Stage.Current.Templates.Find(path) ?? throw new TemplateMissingException(path))
            .Make(place, turn ?? Quaternion.Identity);

    public static void AddTo(TemplateSet templates)
    {
        // The builders are handed over as methods and not called here, so registering is separate
        // from the modelling in Prepare.
        templates.Add(Sphere, BallTemplates.BuildSphere);
        templates.Add(SmallSphere, BallTemplates.BuildSmallSphere);
        templates.Add(Broken, BallTemplates.BuildBroken);
        templates.Add(Walker, FigureTemplates.BuildWalker);
        templates.Add(Waiter, FigureTemplates.BuildWaiter);
        templates.Add(ImpactTemplate.Path, ImpactTemplate.Build);
        templates.Add(SpiderTemplate.Path, SpiderTemplate.Build);
        templates.Add(BrokenEffect, FigureTemplates.BuildDust);
        templates.Add(Fragments, FigureTemplates.BuildFragments);
    }
}
