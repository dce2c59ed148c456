/*
 * Checks the arrow speed that a shot message from the controller gives. The constructor puts a
 * receiver into the scene and registers it with ShootCheck; the message goes in at AimHandler, and
 * the speed comes out at OnShot before that call returns.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Settings;
using Fletchwise.Game.Device.Aiming;
using Fletchwise.Game.Device.Shooting;

namespace Fletchwise.Game.Tests.Device;

public sealed class ShotTests : IDisposable
{
    private readonly GameStage game = new();
    private readonly Shooter bow = new();

    public ShotTests()
    {
        new GameObject("Bow") { With = [bow] };
        game.Find<ShootCheck>().Shooters.Add(bow, ShotRank.ArcheryBow);
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Speed falls with the square root of the weight: 38.73 × √(20 / 27) ≈ 33.33.
    /// </summary>
    [Theory]
    [InlineData(20, 38.73f)]
    [InlineData(27, 33.33f)]
    [InlineData(30.5f, 31.36f)]
    public void ALightArrowIsFaster(float arrowWeight, float metersPerSecond)
    {
        UserSettings.ins.actualArrowWeight = arrowWeight;
        game.Find<AimHandler>().OnDataReceived([0x5B, 1, 0x0A, 0x0F, 0x75]);
        Assert.Equal(metersPerSecond, Assert.Single(bow.Speeds), 0.005f);
    }

    private sealed class Shooter : Component, IShotReceiver
    {
        public List<float> Speeds { get; } = [];

        public void OnShot(float metersPerSecond) => Speeds.Add(metersPerSecond);
    }
}
