/*
 * Starts a two-player scene with one Bluetooth bow linked and the spare mouse controller not
 * linked, then gathers the distinct tips shown. The set must equal two texts, one naming the keys
 * by their keyboard labels and one about the key that wakes the pointer.
 */
using ArclumeSDK.Virtual;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Game;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Tests.Displays;

public sealed class SecondPlayerKeysTests
{
    [Theory]
    [InlineData("GameDouble")]
    [InlineData("WildAttackDouble")]
    public void OneWithABowAndOneWithKeysBothReadWhatIsMeantForThem(string scene)
    {
        var bow = new VirtualController("TAVRO", "C4:64:E3:00:00:01");
        using var game = new GameStage(
            new GameStart { IsStandalone = true, Mouse = new VirtualController() }, bluetooth: new VirtualBluetooth(bow));
        game.Stage.Input.Label = key => key == Key.W ? "Z" : $"{key}"; // as on a French keyboard
        // Stored before the bow connects, so that its calibration can be found when the link comes
        // up.
        game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        game.Advance(3);
        var link = game.Find<BluetoothAim>();
        link.DoConnect();
        game.Wait(() => link is { status: BluetoothStatusEnum.ConnectSuccess, Spare: null or { IsLinked: false } }, 30);
        game.Load(scene).Advance(1);
        game.Stage.Find("Item30")?.GetBelow<Button>()?.Invoke();

        var read = new HashSet<string>();
        // Twenty looks half a second apart cover ten seconds; the set drops repeats, so neither
        // order nor duration matters.
        for (var i = 0; i < 20; i++)
        {
            if (game.TipText() is { } tip) read.Add(tip);
            game.Advance(0.5f);
        }

        Assert.Equal(
            new HashSet<string> { Words.Of("pair_keys", "Z", "A", "S", "D", "E"), Words.Of("tip_key-wakes-pointer") }, read);
    }
}
