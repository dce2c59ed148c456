using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Range.Targets;

namespace Fletchwise.Games.Tests.Range;

/// <summary>Somebody who plays on the range, and hits what is aimed at.</summary>
public sealed class Archer : IDisposable
{
    /// <param name="before">the game loads, and after the first scene stands</param>
    /// <param name="hasController">or a hand on the screen aims</param>
    public Archer(int gameType = 0, Action? before = null, bool hasController = false)
    {
        Game = new GameStage(new GameStart { Scene = "Canvas", IsStandalone = true });
        if (!hasController)
        {
            Game.Controller.PullLink();
            Game.Find<BluetoothAim>().onCancelAllConnecting(BluetoothStatusEnum.Connect);
        }

        Game.Advance(0.1f);
        UserSettings.ins.deviceCalibrateGuideFinish = true;
        UserSettings.ins.gameRuleGuideFinish = [1, 2];
        before?.Invoke();
        Game.Load("Game", gameType);
        Game.Advance(0.1f);
        Bow.shootScaleValue = 1;
    }

    public GameStage Game { get; }

    public Stage Stage => Game.Stage;

    public GameMgr Manager => Game.Find<GameMgr>();

    public GameMode Mode => Manager.gameMode ?? throw new InvalidOperationException("No game runs.");

    public ArmBow Bow => Game.Find<ArmBow>();

    public TargetBody Target => Game.Find<TargetBody>();

    public void Dispose() => Game.Dispose();

    public Archer Wait(Func<bool> until, float mostSeconds = 30)
    {
        Game.Wait(until, mostSeconds);
        return this;
    }

    /// <summary>With the mouse, on whatever lies there.</summary>
    public Archer Click(string control)
    {
        Stage.Input.Move(Game.PlaceOf(control));
        Stage.Input.Press();
        Stage.Input.Release();
        Game.Advance(0.1f);
        return this;
    }

    public Archer Draw() => Wait(() => Bow.IsCanShoot());

    public Archer AimAt(Vector3 point)
    {
        Game.Find<BowCamera>().Transform.LookAt(point);
        Game.Advance(0.2f);
        return this;
    }

    /// <param name="right">of the centre, in shares of the face's radius</param>
    public Archer AimAtTarget(float right = 0) => AimAt(Target.Transform.Position + new Vector3(right * 0.61f, 0, 0));

    /// <summary>Through the same entrance as a controller's shot.</summary>
    public Arrow Shoot()
    {
        Draw();
        Bow.ADS_fire(bAddCount: true);
        return Arrow.arrowSet[^1];
    }
}
