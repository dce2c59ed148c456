using System.Globalization;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Game.App.Configuration;
using Fletchwise.Game.App.Sound;

namespace Fletchwise.Game.Games.Archery.Targets;

/// <summary>The rings of a hit, large on the screen for a moment.</summary>
public sealed class HitTargetNumber : Component
{
    private const float Cheered = 9;
    private const float X = 340, Y = 180;

    private static readonly List<HitTargetNumber> shown = [];

    public static void Create(float score)
    {
        if (score <= 0) return;
        if (score >= Cheered) Cheer();
        foreach (var earlier in shown.ToArray()) earlier.GameObject.Destroy();

        var stage = Stage.Current;
        var path = "Prefabs/Effects/HitTargetNumber" + (CommonConfig.StandaloneModeOrPlatformB ? "PlatformB" : "");
        var number = stage.Templates.Make(path, stage.Find("Canvas")?.Transform);
        number.Transform.LocalPosition = new(X, Y, 0);
        if (number.GetBelow<TextGraphic>() is not { } text) return;
        text.Content = score.ToString("f" + CommonConfig.ringsPrecision, CultureInfo.InvariantCulture);
        text.Color = ColorOf(score);
    }

    // As on the face: from across the room the colour is read before the number.
    private static Color ColorOf(float score) => score switch
    {
        >= 9 => "#FFC42E",
        >= 7 => "#FF5A50",
        >= 5 => "#3CC3F5",
        _ => Color.White,
    };

    // Only the edition for operators has a voice that calls the rings; at home the crowd cheers.
    private static void Cheer()
    {
        if (CommonConfig.StandaloneModeOrPlatformB) AudioMgr.ins.PlayRings();
        else AudioMgr.ins.PlayCheer(true);
    }

    protected override void OnCreated()
    {
        shown.Add(this);
        Transform.LocalScale = default;
    }

    protected override void OnStarted() => Start(PopUp());

    protected override void OnDestroyed() => shown.Remove(this);

    private IEnumerator<Wait> PopUp()
    {
        yield return Transform.ScaleTo(3.3f, 0.1f).Eased(Ease.Linear);
        yield return Transform.ScaleTo(1, 0.1f).Eased(Ease.Linear);
        yield return Wait.Seconds(1.88);
        yield return GameObject.GetOrAdd<CanvasGroup>().FadeTo(0, 0.23f);
        GameObject.Destroy();
    }
}
