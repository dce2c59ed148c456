/*
 * Shows how a bow and its controller are turned, and lets a developer change the bow's offset and
 * the two step-back numbers. OnFrame refreshes both orientations and a power gauge, while
 * SetOffsetAngles reports after a shot of this bow. The fields take effect when their editing
 * ends: most write to the bow, the frame count goes to the store. OnCreated puts the recorded
 * scale back into the bow, which carries it from one game to the next.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using InputKind = Fletchwise.Engine.Controls.InputKind;

namespace Fletchwise.Game.Tuning;

/// <summary>What the bow makes of a release: how far the hand turned it, and how much of that the arrow feels.</summary>
internal sealed class BowCard : Section
{
    private const string StatesBackKey = "StatesBack-Count";
    private const int MostStatesBack = 499, MostShootBack = 5;
    private const float WidestScale = 20, FirstPower = 5, PowerOfFrame = 0.5f, FullPower = 100;

    // It holds for the next game, too.
    private static readonly Slot<float?> recordValue = new(static () => null);

    private readonly ArmBow bow;
    private readonly Progress progress = new() { Name = "DebugBowPower", IsThin = true };
    private readonly Caption power = new() { Wraps = false }, scale = new() { Name = "DebugArrowOffsetAngle" },
        offsetAngle = new() { Name = "DebugArrowOffsetAngle2" }, logText = new() { Name = "logText" },
        realBow = new() { Name = "ShowRealBowQuat" }, gameBow = new() { Name = "ShowGameBowQuat" };
    private readonly Slider scaleSlider = new() { Max = WidestScale };
    private readonly TextField offsetAngleInput = new() { Name = "offsetAngleInput", Hint = "偏移角度" };
    private readonly TextField statesBack = new()
    {
        Name = "StatesBackDebug", Kind = InputKind.WholeNumber, Hint = HintOf(Stage.Current.Store.Whole(StatesBackKey)),
    };
    private readonly TextField shootBack;
    /// <summary>
    /// The gauge counts its power here, from 0 to 100, and doesn't read it from the bow.
    /// </summary>
    private float value;

    public BowCard(ArmBow bow)
    {
        this.bow = bow;
        scaleSlider.Changed = ScaleOffset;
        offsetAngleInput.Ended = TryOffset;
        statesBack.Ended = KeepStatesBack;
        // Made in the constructor because its hint reads bow, which must be set before.
        shootBack = new()
        {
            Name = "ArmBowInputField", Kind = InputKind.WholeNumber, Hint = ShootBackHint, Ended = SetShootBackTime,
        };
    }

    protected override Element Build() => new Card
    {
        Spacing = 10,
        Children =
        [
            new Row { IsEven = true, Children = [realBow, gameBow] },
            new Row { Spacing = 12, Children = [progress, power] },
            new Row { IsEven = true, Children = [scale, offsetAngle] },
            scaleSlider,
            new Row { Spacing = 12, IsEven = true, Children = [offsetAngleInput, statesBack] },
            new Row { Spacing = 12, IsEven = true, Children = [shootBack, logText] },
            new Row
            {
                IsEven = true,
                Children =
                [
                    new QuietButton { Name = nameof(deleteAllArrows), Text = "清除箭支", Clicked = deleteAllArrows },
                    new QuietButton
                    {
                        Name = nameof(TestAnimation), Text = "播放动画",
                        Clicked = () => bow.AP_arm.GameObject.Add(new TestAnimation()),
                    },
                ],
            },
        ],
    };

    protected override void OnCreated()
    {
        // The recorded scale wins over the bow's own, which counts while nothing is recorded.
        // Since the slider is set silently, ScaleOffset has to be called to bring the value to the
        // bow, the record and the caption.
        scaleSlider.SetWithoutNotify(recordValue.Value ?? bow.shootOffsetAngleScale);
        ScaleOffset(scaleSlider.Value);
        GameEventCenter.ins.onFletchwiseShootOut += SetOffsetAngles;
    }

    /// <summary>
    /// Without this the event would keep the card alive and go on calling it.
    /// </summary>
    protected override void OnDestroyed() => GameEventCenter.ins.onFletchwiseShootOut -= SetOffsetAngles;

    protected override void OnFrame()
    {
        realBow.Text = Turned("现实弓", PlayerAim.First.NewTurn.ToEuler());
        gameBow.Text = Turned("游戏弓", bow.Archer.Eye.Transform.Euler);
        // A bow that can't shoot gives 0. Once it can, the gauge starts at 5 and gains 0.5 a
        // frame, so it is full after 190 further frames. When the game is over it stands still.
        var next = !bow.IsCanShoot() ? 0
            : value == 0 ? FirstPower
            : GameMgr.ins is { gameOver: true } ? value
            : MathF.Min(value + PowerOfFrame, FullPower);
        // An unchanged value needs no new text, except at the very start: there both are 0, but
        // the label is still empty.
        if (next == value && power.Text.Length > 0) return;
        value = next;
        (power.Text, progress.Done) = ($"{value:0}", value / FullPower);
    }

    private void ScaleOffset(float times)
    {
        recordValue.Value = bow.shootOffsetAngleScale = times;
        scale.Text = $"误差缩放比例: \n{times:0.000}";
    }

    private void TryOffset(string text)
    {
        // A decimal comma counts as a point, so "1,5" is read as 1.5. The words NaN and Infinity
        // would parse, too, and are turned down by IsFinite.
        var isNumber = float.TryParse(text.Replace(',', '.'), CultureInfo.InvariantCulture, out var degrees)
            && float.IsFinite(degrees);
        // An empty field gives null and takes the trial offset away; a number is used as it is;
        // other text gives 0 and the error message.
        bow.TriedOffsetDegrees = text.Length == 0 ? null : isNumber ? degrees : 0;
        logText.Text = isNumber || text.Length == 0 ? "" : "偏移角度解析错误";
    }

    private void SetOffsetAngles(Component? shooter, Component? shot)
    {
        if (shooter != bow || shot is not Arrow arrow) return;
        // Subtracting angles can lead far from zero, as 1 - 359 = -358, so both parts pass through
        // Signed before they are shown.
        var turned = arrow.finalAngleAfterOffset - arrow.Transform.Euler;
        offsetAngle.Text = $"x:{Rotation.Signed(turned.X):0.000}\ny:{Rotation.Signed(turned.Y):0.000}";
    }

    private void KeepStatesBack(string text)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var frames)) return;
        // Text that is no whole number has changed nothing. Others are brought into range, 600 to
        // 499, and the emptied field shows the kept number as its hint.
        frames = Math.Clamp(frames, 0, MostStatesBack);
        Stage.Store.Set(StatesBackKey, frames);
        (statesBack.Text, statesBack.Hint) = ("", HintOf(frames));
    }

    private string ShootBackHint => $"回退时间:{bow.shootBackTime}";

    private void SetShootBackTime(string text)
    {
        if (!int.TryParse(text, CultureInfo.InvariantCulture, out var steps)) return;
        // This goes to the bow and not to the store. It has to happen before the hint is renewed,
        // because ShootBackHint reads it back from the bow; an entry of 9 shows as 5.
        bow.shootBackTime = Math.Clamp(steps, 0, MostShootBack);
        (shootBack.Text, shootBack.Hint) = ("", ShootBackHint);
    }

    private static string HintOf(int val) => $"回退帧数:{val}";

    /// <summary>
    /// The sign of the up-and-down angle is reversed for display: a signed X of -10 reads as 10.
    /// Roll is left out.
    /// </summary>
    private static string Turned(string what, Vector3 euler)
        => $"------{what}------\n上下旋转角度: {-Rotation.Signed(euler.X):0.000}°\n左右旋转角度: {Rotation.Signed(euler.Y):0.000}°";

    /// <summary>Those that still fly stay.</summary>
    private static void deleteAllArrows()
    {
        // The loop runs over a copy, so that arrows may leave the set meanwhile.
        foreach (var arrow in Arrow.arrowSet.ToArray())
            if (arrow.hasDoneNextShoot)
                arrow.Remove();
    }
}
