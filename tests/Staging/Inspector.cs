using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Range.Modes;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Views;

namespace Fletchwise.Staging;

/// <summary>Looks for what no player should ever see, whoever plays.</summary>
public sealed class Inspector
{
    // One goes with the target, wherever the archer looks; three come in from beyond the edge; and the last two tell for some
    // seconds where a shot went, also when the window has got another shape since.
    private static readonly string[] travellers =
        ["TargetDistanceLabel", "HitTargetNumber", "GameOverPanel", "TipGroupTop", "Targets/Score", "ArrowBox/textHitScore"];

    // The cards at the sides look out from behind the arrows.
    private const string Carousel = "/Carousel/";

    private readonly Stage stage;
    private readonly Func<string> deeds;
    private readonly HashSet<string> known = [];
    private readonly List<string> faults = [];
    private readonly List<CanvasHit> hits = [];
    private GameMode? mode; // null: no game is played
    private int results;

    /// <param name="deeds">tells what was done last</param>
    public Inspector(Stage stage, Func<string> deeds)
    {
        (this.stage, this.deeds) = (stage, deeds);
        stage.Log.WrittenAtOnce += line =>
        {
            if (line.Level == LogLevel.Error) Tell(line.Stack ?? line.Message);
        };
    }

    /// <summary>Each once, with what led to it.</summary>
    public IReadOnlyList<string> Faults => faults;

    /// <summary>In the game that is played now.</summary>
    public int Arrows { get; private set; }

    private string Moment => $"{stage.Screen.Width} x {stage.Screen.Height}, {TextAutoLanguage2.GetLanguage()}";

    public void Tell(string fault)
    {
        if (known.Add(fault)) faults.Add($"{fault}\n  after: {deeds()}");
    }

    /// <summary>After each frame.</summary>
    public void CountResults()
    {
        if (results > Arrows) Tell($"{results} results for {Arrows} arrows");
        if (GameMgr.ins?.gameMode == mode) return;

        mode = GameMgr.ins?.gameMode;
        Arrows = results = 0;
        if (mode is null) return;
        GameEventCenter.ins.onFletchwiseShootOut += (_, _) => Arrows++;
        if (mode is TimeLimitGameMode game) game.onHitTargetEvent += _ => results++;
    }

    /// <summary>When everything has come to rest.</summary>
    public void Look()
    {
        foreach (var place in stage.FindAll<Component>().Select(static component => component.Transform).Distinct())
            if (!float.IsFinite(place.Position.LengthSquared() + place.LocalScale.LengthSquared()
                + place.Rotation.LengthSquared()))
                Tell($"{place.Path} is nowhere: {place.Position}, {place.LocalScale}, {place.Rotation}");

        foreach (var control in stage.FindAll<Selectable>().Where(static control => control.IsUsable)) LookAt(control);
        foreach (var misfit in Misfits.In(stage).Where(static misfit => !travellers.Any(misfit.Contains)))
            Tell($"{Moment}: {misfit}");
    }

    /// <summary>Another screen may lie over a control, but no part of its own.</summary>
    private void LookAt(Selectable control)
    {
        if (control.GameObject.GetAbove<Clip>() is not null || control.Canvas?.Viewer is not null
            || control.Transform.Path.Contains(Carousel)
            || control.GameObject.GetAbove<BaseUIView>() is { ViewState: not UIViewState.Visible })
            return;

        var middle = control.Rect.ToWorld(new Vector3(control.Rect.Rect.Centre, 0)).XY();
        stage.Canvases.FindHits(middle, hits);
        if (hits.Count == 0) Tell($"{Moment}: {control.Transform.Path} is out of reach");
        else if (hits[0].GameObject is var above && above.GetAbove<Selectable>() != control
            && ScreenOf(above) == ScreenOf(control.GameObject))
            Tell($"{Moment}: {control.Transform.Path} lies below {above.Transform.Path}");
    }

    private static Component? ScreenOf(GameObject part)
        => part.GetAbove<ViewBase>() as Component ?? part.GetAbove<Canvas>();
}
