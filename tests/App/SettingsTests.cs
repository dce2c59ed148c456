/*
 * Checks how UserSettings are read from a game's store, adjusted, saved and found again by a later
 * game, and what distance is advised for a screen. Each GameStage plays one start of the game, and
 * two of them share settings by using the same data folder.
 */
using Fletchwise.App.Settings;

namespace Fletchwise.App.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("fletchwise-tests-");

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public void TheScreenIsSetUpOnceForTheSpecialVersionAndThenLeftAlone()
    {
        using (var game = new GameStage(dataFolder: folder.FullName))
        {
            // Stored before UserSettings.ins is touched, so that these are the values it starts
            // from.
            game.Stage.Store.Set("UserSettings",
                """{"bowRotateConvert":{"screenSize":50,"screenDistance":3,"fieldOfView":40}}""");
            var screen = UserSettings.ins.bowRotateConvert;
            // Size 50 and distance 3 give way to 60 and 1.5, while the field of view keeps its
            // stored 40.
            Assert.Equal((60, 1.5f, 40), (screen.screenSize, screen.screenDistance, screen.fieldOfView));
            Assert.Equal(1, game.Stage.Store.Whole("sv1_UserSettings_2"));
            // The stored JSON has no such list, yet it comes out empty rather than null.
            Assert.Empty(UserSettings.ins.gameRuleGuideFinish);

            screen.screenSize = 55;
            UserSettings.ins.gameRuleGuideFinish.Add(1);
            UserSettings.ins.Save();
        }

        // A second setup would turn the saved 55 back into 60.
        using (new GameStage(dataFolder: folder.FullName))
        {
            Assert.Equal(55, UserSettings.ins.bowRotateConvert.screenSize);
            Assert.Equal([1], UserSettings.ins.gameRuleGuideFinish);
        }
    }

    [Fact]
    public void SettingsThatNobodyCanReadGiveWayToTheGamesOwn()
    {
        using var game = new GameStage();
        game.Stage.Store.Set("UserSettings", "{broken");
        Assert.Equal(20, UserSettings.ins.actualArrowWeight);
    }

    /// <summary>
    /// The expected values fit half the height of a 16:9 screen divided by the tangent of half the
    /// angle: 60 inches are 0.747 m high, and 0.3736 / tan 12.5° = 1.685.
    /// </summary>
    [Theory]
    [InlineData(60, 25, 1.685f)]
    [InlineData(30, 25, 0.843f)]
    [InlineData(60, 40, 1.026f)]
    public void TheAdvisedDistanceFollowsTheScreen(float inches, float degrees, float meters)
        => Assert.Equal(meters,
            new BowRotateConvert { screenSize = inches, fieldOfView = degrees }.GetAdviseScreenDistance(), 0.001f);
}
