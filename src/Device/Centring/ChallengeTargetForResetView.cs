using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Device.Centring;

/// <summary>In a wood there is nothing to aim at in the middle of the screen: for a while, a small target hangs there.</summary>
public sealed class ChallengeTargetForResetView : Component
{
    private const float Seconds = 6, Units = 96;

    private static readonly Slot<ChallengeTargetForResetView?> sole = new(static () => null);

    private Tween? seq_ShowToHide; // null: it is hidden

    /// <summary>null: this scene has none</summary>
    public static ChallengeTargetForResetView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <summary>For a game whose middle is empty.</summary>
    public static void Hang()
    {
        var picture = new Picture
        {
            Path = "art/target-face", IsWhole = true, Width = Units, Height = Units, Place = Place.At(Alignment.MiddleCenter),
        };
        Sheets.Make("ChallengeTarget", new Area { Children = [picture] }, Theme.Night).Add(new ChallengeTargetForResetView());
    }

    /// <summary>Somebody is asked to aim at the middle.</summary>
    public static void Show()
    {
        if (ins is not { } target) return;
        target.seq_ShowToHide?.Kill();
        target.GameObject.IsSwitchedOn = true;
        target.seq_ShowToHide = target.Stage.Tweens.After(Seconds, target.Hide).Unscaled().On(target);
    }

    protected override void OnCreated()
    {
        ins = this;
        GameObject.IsSwitchedOn = false;
    }

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }

    private void Hide()
    {
        seq_ShowToHide = null;
        GameObject.IsSwitchedOn = false;
    }
}
