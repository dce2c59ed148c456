using System.Numerics;
using ArclumeSDK.Virtual;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Equipment;
using Fletchwise.Games.Range.Pair;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Staging;

/// <summary>
/// Two who shoot side by side: each with a bow that speaks to the game byte by byte, or one with the mouse and one with keys.
/// </summary>
public sealed class ArcherPair : IDisposable
{
    private const float MetersPerSecond = 60, SteadySeconds = 1.2f, LongestPullSeconds = 3;
    private const float NearEnoughDegrees = 0.15f;

    private readonly Dice dice = new(1);
    private readonly bool hasBows;

    public ArcherPair(bool hasBows)
    {
        this.hasBows = hasBows;
        // Without bows in reach the mouse plays its own.
        Game = hasBows
            ? new GameStage(
                new GameStart { Scene = "Canvas", IsStandalone = true, Mouse = new VirtualController() },
                bluetooth: new VirtualBluetooth(Bows))
            : new GameStage(new GameStart { Scene = "Canvas", IsStandalone = true });
        if (hasBows) Link();
        else Game.Wait(static () => BluetoothAim.ins is { status: BluetoothStatusEnum.ConnectSuccess }, 30);
        Game.Load("GameDouble").Advance(1);
    }

    public VirtualController[] Bows { get; } = [new("TAVRO", "C4:64:E3:00:00:01"), new("TAVRO", "C4:64:E3:00:00:02")];

    public GameStage Game { get; }

    public GameController Match => (GameController)Game.Find<App.Playing.GameMgr>().gameMode!;

    private PlayerInput Input => Game.Stage.Input;

    public void Dispose() => Game.Dispose();

    public void Choose(int meters) => Click($"Item{meters}");

    public void Click(string control)
    {
        Game.Stage.Find(control)!.GetBelow<Button>()!.Invoke();
        Game.Advance(0.5f);
    }

    /// <summary>Aims at the middle of his own target and shoots, if his bow is drawn.</summary>
    /// <param name="player">0 or 1</param>
    /// <param name="errorDegrees">how far a hand that trembles is usually off</param>
    /// <returns>whether there was an arrow to shoot</returns>
    public bool Shoot(int player, float errorDegrees = 0)
    {
        var archer = Match.GetArcher(player);
        if (!archer.Bow.IsCanShoot()) return false;
        var target = archer.Bow.validTargets.OfType<TargetBody>().Single().Transform.Position;
        var way = target - archer.Eye.Transform.Position;
        var wanted = dice.Tremble() * errorDegrees + new Vector2(
            float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)),
            float.RadiansToDegrees(-MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length())));
        if (hasBows)
        {
            Bows[player].AimAt(wanted.X, wanted.Y);
            Game.Advance(SteadySeconds);
            Bows[player].Shoot(MetersPerSecond);
        }
        else if (player == 0)
        {
            var far = archer.Eye.Transform.Position
                + Vector3.Transform(Vector3.UnitZ, Rotation.Euler(wanted.Y, wanted.X)) * way.Length();
            Input.Move(archer.Eye.bowCameraFixed!.Lens.ToScreen(far).XY());
            Game.Advance(SteadySeconds);
            Input.Press();
            Input.Release();
        }
        else
        {
            Pull(archer, wanted);
            Tap(Key.E);
        }

        Game.Advance(0.1f);
        return true;
    }

    public void Tap(Key key)
    {
        Input.Press(key);
        Game.Advance(1 / 60f);
        Input.Release(key);
    }

    private void Link()
    {
        foreach (var bow in Bows) Game.Stage.Store.Set(bow.CalibrationKey, bow.CalibrationRecord);
        var link = Game.Find<BluetoothAim>();
        link.DoConnect();
        Game.Wait(() => link.status == BluetoothStatusEnum.ConnectSuccess, 30);
        link.DoConnect2P();
        Game.Wait(() => link.status2P == BluetoothStatusEnum.ConnectSuccess, 30);
        Game.Advance(2);
    }

    /// <summary>Holds the keys of the second player until his aim is there.</summary>
    private void Pull(Marksman archer, Vector2 wanted)
    {
        for (var left = LongestPullSeconds; left > 0; left -= 1 / 60f)
        {
            var now = Rotation.Look(archer.Eye.Ahead.Direction).ToEuler();
            var off = new Vector2(Rotation.Signed(wanted.X - now.Y), Rotation.Signed(wanted.Y - now.X));
            Hold(Key.D, off.X > NearEnoughDegrees);
            Hold(Key.A, off.X < -NearEnoughDegrees);
            Hold(Key.S, off.Y > NearEnoughDegrees);
            Hold(Key.W, off.Y < -NearEnoughDegrees);
            if (MathF.Abs(off.X) <= NearEnoughDegrees && MathF.Abs(off.Y) <= NearEnoughDegrees) return;
            Game.Advance(1 / 60f);
        }

        void Hold(Key key, bool isHeld)
        {
            if (isHeld == Input.IsHeld(key)) return;
            if (isHeld) Input.Press(key);
            else Input.Release(key);
        }
    }
}
