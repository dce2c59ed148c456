namespace Fletchwise.Device.Centring;

/// <summary>
/// Something besides the motion sensor that can be told what is straight ahead: <see cref="Aiming.AimHandler.Centres"/>.
/// </summary>
public interface IAimCentre
{
    /// <summary>Asks the player to aim in a way of its own; false: as everywhere.</summary>
    bool AskToAim() => false;

    /// <summary>The player aims at the middle now; false: another sensor aims.</summary>
    bool Centre();
}
