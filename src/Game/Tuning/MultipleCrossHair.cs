using System.Numerics;
using Fletchwise.App.Events;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Game.Tuning;

/// <summary>
/// Beside the first player's crosshair: where his controller points without smoothing, in green, and where it pointed at his last
/// shot, in yellow.
/// </summary>
public sealed class MultipleCrossHair : Component
{
    private const float WidestDegrees = 80;

    private static readonly Color[] colors = [new(0, 1, 0, 1), new(1, 0.92156863f, 0.015686275f, 1)];

    private readonly Marksman archer;
    private readonly CrossHair main;
    private readonly Image[] signs;
    private Quaternion? turnAtShot; // null: he has not shot yet

    private MultipleCrossHair(Marksman archer, CrossHair main)
        => (this.archer, this.main, signs) = (archer, main, Array.ConvertAll(colors, color => SignLike(main.image, color)));

    /// <summary>null: this scene shows no aim</summary>
    public static MultipleCrossHair? Build()
    {
        if (Marksman.ins is not { CrossHair: { } main } archer) return null;
        var signs = new MultipleCrossHair(archer, main);
        var sheet = new GameObject(nameof(MultipleCrossHair), RectTransform.Filling())
        {
            With = [signs], Children = [.. signs.signs.Select(static sign => sign.GameObject)],
        };
        sheet.Transform.SetParent(main.Transform.Parent, keepWorldPose: false);
        return signs;
    }

    /// <param name="index">0: the green one; 1: the yellow one</param>
    /// <param name="rotation">of the controller; its roll doesn't count</param>
    public void UpdateCrossHairByRotation2(int index, Quaternion rotation)
    {
        var (euler, rate) = (rotation.ToEuler(), UserSettings.ins.bowRotateConvert.GetRate());
        var turn = archer.Transform.Rotation * Rotation.Euler(Limited(euler.X), Limited(euler.Y));
        main.Lay(signs[index].Rect, new Ray(archer.Eye.Transform.Position, turn.Times(Vector3.UnitZ)));

        float Limited(float degrees) => Math.Clamp(Rotation.Signed(degrees) * rate, -WidestDegrees, WidestDegrees);
    }

    protected override void OnCreated()
    {
        archer.Eye.onAfterLateUpdate += Follow;
        GameEventCenter.ins.onFletchwiseShootOut += (bow, _) =>
        {
            if (bow == archer.Bow) turnAtShot = archer.Player.NewTurn;
        };
    }

    private static Image SignLike(Image image, Color color)
    {
        var sign = new Image { Sprite = image.Sprite, Color = color, IsHitTarget = false };
        _ = new GameObject("CrossHair", RectTransform.Standing(Alignment.MiddleCenter, 0, 0)) { With = [sign] };
        sign.SetNativeSize();
        return sign;
    }

    private void Follow()
    {
        if (!GameObject.IsActive) return;
        // A light tells nothing of how the controller is turned.
        var isTold = main.visiable && !archer.Player.FollowsLight;
        signs[0].Enabled = isTold;
        signs[1].Enabled = isTold && turnAtShot is not null;
        if (!isTold) return;
        UpdateCrossHairByRotation2(0, archer.Player.NewTurn);
        if (turnAtShot is { } turn) UpdateCrossHairByRotation2(1, turn);
    }
}
