using Fletchwise.App.Playing;

namespace Fletchwise.Device.Aiming;

/// <summary>Who tells a <see cref="PlayerAim"/> where its light points.</summary>
public interface ILightFollower
{
    /// <summary>Where this player points now is the middle of what he aims at.</summary>
    void Centre(PlayerType player);
}
