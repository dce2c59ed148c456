/*
 * Makes a bite felt: a red overlay and a blur of the camera swell and fade together while the
 * camera flinches. Show starts a storyboard that drives both through its local Set, whose strength
 * runs from 0 to 1 and back. The storyboard is kept in hurtSeq, so that the next bite can finish
 * it first.
 */
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Archer.Eyes;

namespace Fletchwise.Games.Hunt.Modes;

/// <summary>A bite is felt: for a moment the world turns red and swims.</summary>
internal sealed class Injury(GameMgr gameMgr)
{
    private const float HalfSeconds = 0.6f;
    private const int MostIterations = 3;

    private Tween? hurtSeq; // null: nothing hurts yet

    public void Show()
    {
        // Must come before the overlay is switched on: an earlier storyboard still running would
        // switch it off in the middle of this bite.
        hurtSeq?.Complete();
        var overlay = gameMgr.GameObject.NeedChild("ScreenInjured");
        var tint = overlay.GetBelow<Image>() ?? throw new InvalidOperationException("'ScreenInjured' has no picture.");
        var blur = BowCamera.ins?.GameObject.GetOrAdd<Blur>();
        BowCamera.ins?.Get<Flinch>()?.Jolt();
        overlay.IsSwitchedOn = true;
        if (blur is not null) blur.Enabled = true;
        Set(0);

        hurtSeq = gameMgr.Stage.Tweens.Storyboard()
            .Next(gameMgr.Stage.Tweens.Number(0, 1, HalfSeconds, Set))
            .Next(gameMgr.Stage.Tweens.Number(1, 0, HalfSeconds, Set))
            .Next(() =>
            {
                overlay.IsSwitchedOn = false;
                if (blur is not null) blur.Enabled = false;
            })
            .Unscaled().On(gameMgr);

        void Set(float strength)
        {
            tint.Color = tint.Color.WithAlpha(strength);
            // Rounded up, so that a trace of strength still blurs: 0.1 gives 1, 0.5 gives 2, 1
            // gives 3.
            if (blur is not null) blur.Iterations = (int)MathF.Ceiling(strength * MostIterations);
        }
    }
}
