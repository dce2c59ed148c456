using Fletchwise.Device.Models;

namespace Fletchwise.Device.Aiming;

/// <summary>All that is known of the hands that could aim. What is not said is not so. Times are in seconds; 0: never.</summary>
/// <param name="Link">where there is no radio, to what the mouse moves</param>
/// <param name="IsMouseLinked">there is no radio</param>
/// <param name="HasSpare">the mouse moves a controller beside the player's own</param>
/// <param name="Model">of what is linked; null: nothing is, or nobody knows what</param>
/// <param name="IsCalibrated">as far as it aims by its motion</param>
/// <param name="LacksCentre">nobody has shown it yet where the screen is</param>
/// <param name="IsForGuns">the tab at home</param>
/// <param name="IsInGame">and not at home or in a menu</param>
/// <param name="IsMouseTaken">into a game, since his own was last in the player's hands</param>
/// <param name="MouseSeconds">when the mouse was moved</param>
/// <param name="ScriptSeconds">when anything else has moved the mouse's controller</param>
/// <param name="LightSeconds">when the camera last saw the player's light</param>
/// <param name="PointerWish">whether the aimed pointer is wanted; null: unless the player has the mouse in his hand</param>
/// <param name="IsKitLinked">a kit of its own has the controller; null: there is none</param>
/// <param name="IsForTwo">two aim at the same time</param>
/// <param name="HasSecondLight">the second player's own throws one, and there is a camera</param>
public readonly record struct AimFacts(
    OwnLink Link = default, bool IsMouseLinked = false, bool HasSpare = false, ControllerModel? Model = null,
    bool IsCalibrated = false, bool LacksCentre = false, bool IsForGuns = false, bool IsInGame = false, bool IsMouseTaken = false,
    double MouseSeconds = 0, double ScriptSeconds = 0, double LightSeconds = 0,
    bool? PointerWish = false, bool? IsKitLinked = null, bool IsForTwo = false, bool HasSecondLight = false)
{
    public bool IsLinked => Link >= OwnLink.Connected;
}
