using ArclumeSDK.Virtual;
using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Game;
using Fletchwise.Games.Wall;
using Fletchwise.Games.Wall.Shooting;

namespace Fletchwise.Games.Tests.Wall;

/// <summary>Two players defend the wall with a real bow each, as far as the game can tell.</summary>
public sealed class TwoBowsTests
{
    [Fact]
    public void EachAimsShootsAndPausesAlone()
    {
        VirtualController[] bows = [new("TAVRO", "C4:64:E3:00:00:01"), new("MELQORA", "C4:64:E3:00:00:02")];
        using var game = new GameStage(
            new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: new VirtualBluetooth(bows));
        foreach (var bow in bows) game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        game.Advance(3);
        var link = game.Find<BluetoothAim>();
        link.DoConnect();
        link.DoConnect2P();
        game.Load("WildAttackDouble", gameType: 14).Advance(4);

        var before = Aims();
        bows[1].Turn(8, -3);
        game.Advance(2);
        Assert.Equal(before[0], Aims()[0], 0.1f);
        Assert.InRange(Aims()[1] - before[1], 3, 30);
        before = Aims();
        bows[0].Turn(-8, 3);
        game.Advance(2);
        Assert.InRange(Aims()[0] - before[0], -30, -3);
        Assert.Equal(before[1], Aims()[1], 0.1f);

        // One shot a second for each.
        var shots = 0;
        foreach (var player in (ReadOnlySpan<int>)[0, 1, 1, 0])
        {
            bows[player].Shoot();
            game.Advance(0.2f);
            shots = Math.Max(shots, game.Stage.FindAll<Arrow>().Count);
        }

        Assert.Equal(2, shots);
        game.Advance(0.7f);

        // Whoever presses his key while the other one centres, or has just done so, has his turn after him.
        var ringSeconds = UserSettings.ins.calibrationTime;
        (int, int, float)[] turns = [(1, 0, 0.5f), (0, 1, 0.5f), (1, 0, ringSeconds + 1)];
        foreach (var (one, other, seconds) in turns)
        {
            // Never where he was centred last.
            bows[one].AimAt(9, 0);
            bows[other].AimAt(-9, 0);
            game.Advance(2);
            bows[one].PressKey();
            game.Advance(seconds);
            bows[other].PressKey();
            game.Advance(2 * ringSeconds + 5);
            Assert.Equal(Aims()[0], Aims()[1], 1f);
        }

        Assert.Equal([], game.Errors);
    }

    private static float[] Aims()
        => [.. GameMananger.GetInstance().Field.Players.Select(static player => player.CrossHair.Euler.Y)];
}
