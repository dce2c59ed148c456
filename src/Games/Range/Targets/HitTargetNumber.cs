using System.Numerics;
using Fletchwise.App.Settings;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Games.Range.Targets;

/// <summary>The rings of a hit, large on the screen for a moment.</summary>
public sealed class HitTargetNumber : Component
{
    /// <summary>From so many rings on the crowd is beside itself.</summary>
    public const float Cheered = 9;

    private const float X = 340, Y = 180, XOfTwo = 320, YOfTwo = 80;
    private const double Seconds = 1.88, SecondsOfTwo = 1;
    private const string Path = "Prefabs/Effects/HitTargetNumber", PathForOperators = Path + "PlatformB";

    // It swells to the left and downwards, between the score, the toolbar and the arrow in the gold.
    private static readonly Vector2 pivot = new(0.83f, 0.64f);

    private static readonly Slot<List<HitTargetNumber>> shown = new(static () => []);

    private int? player; // null: one plays, or one after the other

    public static void AddTo(TemplateSet templates)
    {
        templates.Add(Path, Build);
        templates.Add(PathForOperators, Build);
    }

    /// <param name="player">of two who shoot at the same time, 0 or 1: it stands in his half</param>
    public static void Create(float score, int? player = null)
    {
        TargetView.ins?.Caption.ShowResult(score);
        if (score <= 0) return;
        if (score >= Cheered) Cheer(score);
        foreach (var earlier in shown.Value.ToArray())
            if (earlier.player == player) earlier.GameObject.Destroy();

        var stage = Stage.Current;
        var path = CommonConfig.StandaloneModeOrPlatformB ? PathForOperators : Path;
        var number = stage.Templates.Make(path, stage.Find("Canvas")?.Transform);
        number.Transform.LocalPosition = player is { } half ? new(half == 0 ? -XOfTwo : XOfTwo, YOfTwo, 0) : new(X, Y, 0);
        number.Need<HitTargetNumber>().player = player;
        if (number.GetBelow<TextGraphic>() is not { } text) return;
        text.Content = Rings.Write(score);
        text.Color = ColorOf(score);
        if (player is null) return;
        // In the middle of his half even a ten has just the room to swell.
        text.Alignment = Alignment.MiddleCenter;
        text.Rect.Pivot = pivot with { X = 0.5f };
    }

    private static GameObject Build() => new("HitTargetNumber", new RectTransform { Pivot = pivot, SizeDelta = new(300, 130) })
    {
        With =
        [
            new Text { FontSize = 96, Weight = 800, Wraps = false, Alignment = Alignment.MiddleRight, IsHitTarget = false },
            new Outline { Color = "#10282B", Width = 4 }, new HitTargetNumber(),
        ],
    };

    // As on the face: from across the room the colour is read before the number.
    private static Color ColorOf(float score) => score switch
    {
        >= 9 => "#FFC42E",
        >= 7 => "#FF5A50",
        >= 5 => "#3CC3F5",
        _ => Color.White,
    };

    // Only the edition for operators has a voice that calls the rings; at home the crowd cheers.
    private static void Cheer(float score)
    {
        if (CommonConfig.StandaloneModeOrPlatformB) AudioMgr.ins.PlayRings();
        else if (score >= 10) AudioMgr.ins.PlayCheerForTen();
        else AudioMgr.ins.PlayCheer(true);
    }

    protected override void OnCreated()
    {
        shown.Value.Add(this);
        Transform.LocalScale = default;
    }

    protected override void OnStarted() => Start(PopUp());

    protected override void OnDestroyed() => shown.Value.Remove(this);

    private IEnumerator<Wait> PopUp()
    {
        yield return Transform.ScaleTo(3.3f, 0.1f).Eased(Ease.Linear);
        yield return Transform.ScaleTo(1, 0.1f).Eased(Ease.Linear);
        yield return Wait.Seconds(player is null ? Seconds : SecondsOfTwo);
        yield return GameObject.GetOrAdd<CanvasGroup>().FadeTo(0, 0.23f);
        GameObject.Destroy();
    }
}
