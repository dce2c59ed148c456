namespace Fletchwise.App.Playing;

/// <summary>What a game holds back until the player may shoot.</summary>
public interface IGameBow
{
    bool banReady { get; set; }

    bool banShoot { get; set; }

    /// <summary>Begins to draw, unless that is banned.</summary>
    void readyShoot();
}
