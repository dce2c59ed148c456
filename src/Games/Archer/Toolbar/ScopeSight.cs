/*
 * Carries the scope's state over to an archer's eye, crosshair and bow. Display can be called in
 * each frame, since it compares the wanted state with the last one shown and returns early when
 * they are equal. Sensitivity is worked out only while the scope is open, and closing leaves its
 * last value.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Widgets;
using Fletchwise.Games.Archer.Aiming;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Toolbar;

/// <summary>The look through the scope: the eye comes near, the crosshair grows, and the aim slows down.</summary>
internal sealed class ScopeSight
{
    private const float UsualCrossHair = 260, LargeCrossHair = 500;
    private const float BowDistance = -0.1f, BowDistanceBehindScope = -2;

    /// <summary>
    /// Level picks entry level - 1 here and in the scales below, so both need the same length;
    /// level 0 or 6 would throw.
    /// </summary>
    private static readonly float[] scaleAimFieldOfViews = [30, 20, 12, 6, 3];
    private static readonly float[] scaleAimScopeScales = [150, 98, 58, 29, 14.5f];

    /// <summary>
    /// No scope has level -1, so the first Display gets past the comparison even with the scope
    /// closed.
    /// </summary>
    private (bool IsOpen, int Level) shown = (false, -1);

    /// <summary>The share of the hand's movement that the aim follows.</summary>
    public float Sensitivity { get; private set; } = 1;

    /// <param name="archer">who looks</param>
    /// <param name="isOpen">false: with the bare eye</param>
    /// <param name="level">from 1 to 5</param>
    public void Display(Marksman archer, bool isOpen, int level)
    {
        if (shown == (isOpen, level)) return;
        shown = (isOpen, level);
        var eye = archer.Eye;
        if (archer.CrossHair is { } crossHair) Show(crossHair, isOpen);
        eye.banCameraFieldOfView = isOpen;
        eye.SetScaleAimDisplaying(isOpen);
        if (isOpen)
        {
            var fieldOfView = scaleAimFieldOfViews[level - 1];
            // The narrower the view, the slower the aim: level 2 sees 20 degrees, which against a
            // usual 60 would give a third.
            Sensitivity = fieldOfView / (GameMgr.ins?.gameMode?.AimFieldOfView ?? GameMode.UsualAimFieldOfView);
            eye.SetCameraFieldOfView(fieldOfView);
        }

        var bow = archer.Bow.Transform;
        bow.LocalPosition = bow.LocalPosition with { Z = isOpen ? BowDistanceBehindScope : BowDistance };
        // Scale 0 makes the closed scope vanish without switching its object off.
        eye.GameObject.NeedChild("Scope").Transform.LocalScale = new Vector3(isOpen ? scaleAimScopeScales[level - 1] : 0);
    }

    private static void Show(CrossHair crossHair, bool isLarge)
    {
        if (GlobalData.IsGun) crossHair.Get<SwitchCrossHair>()?.ShowOldImage(isLarge);
        if (isLarge)
        {
            crossHair.image.Rect.Resize(new Vector2(LargeCrossHair));
            crossHair.image.Rect.AnchoredPosition = Vector2.Zero;
        }
        else if (!GlobalData.IsGun)
        {
            crossHair.image.Rect.Resize(new Vector2(UsualCrossHair));
        }
    }
}
