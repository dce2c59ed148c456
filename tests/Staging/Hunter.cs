using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Device.Linking;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Games.Archer.Eyes;
using Fletchwise.Games.Archer.Shooting;
using Fletchwise.Games.Hunt.Animals;
using Fletchwise.Games.Hunt.Modes;

namespace Fletchwise.Staging;

/// <summary>Somebody who hunts with the mouse, and hits what is aimed at.</summary>
public sealed class Hunter : IDisposable
{
    public Hunter(int gameType)
    {
        Game = new GameStage(new GameStart { Scene = "Canvas", IsStandalone = true });
        Game.Controller.PullLink();
        Game.Find<BluetoothAim>().onCancelAllConnecting(BluetoothStatusEnum.Connect);
        Game.Advance(0.1f);
        UserSettings.ins.deviceCalibrateGuideFinish = true;
        Open(gameType);
    }

    public GameStage Game { get; }

    public Stage Stage => Game.Stage;

    public GameMgr Manager => Game.Find<GameMgr>();

    public ChallengeGameMode Hunt
        => (ChallengeGameMode)(Manager.gameMode ?? throw new InvalidOperationException("No hunt runs."));

    public ArmBow Bow => Game.Find<ArmBow>();

    /// <summary>Those that live, oldest first.</summary>
    public TargetAnimal[] Animals => [.. Hunt.animalSet.OrderBy(static animal => animal.uid)];

    public void Dispose() => Game.Dispose();

    public void Open(int gameType)
    {
        Game.Load("GameChallenge", gameType);
        Game.Advance(0.1f);
    }

    public Hunter Choose(int level)
    {
        Game.Advance(0.5f);
        return Click($"Level{level}");
    }

    public Hunter Click(string control)
    {
        Stage.Input.Move(Game.PlaceOf(control));
        Stage.Input.Press();
        Stage.Input.Release();
        Game.Advance(0.1f);
        return this;
    }

    public Hunter Wait(Func<bool> until, float mostSeconds = 30)
    {
        Game.Wait(until, mostSeconds);
        return this;
    }

    /// <summary>Through the same entrance as a controller's shot.</summary>
    public Arrow ShootAt(Vector3 place)
    {
        Wait(() => Bow.IsCanShoot());
        Game.Find<BowCamera>().Transform.LookAt(place);
        // The release doesn't shake where the bow has pointed for a while.
        Game.Advance(0.2f);
        Bow.ADS_fire(bAddCount: true);
        return Arrow.arrowSet[^1];
    }

    /// <summary>When it stands still.</summary>
    public Arrow ShootAt(TargetAnimal animal, string part = "Body")
    {
        Wait(() => Bow.IsCanShoot());
        for (var place = Vector3.Zero; !animal.Transform.Position.IsSame(place); Game.Advance(0.1f))
            place = animal.Transform.Position;

        return ShootAt(animal.targetAnimalParts.First(zone => zone.Name.EndsWith(part)).Transform.Position);
    }

    /// <summary>Until it sticks in something, or is lost.</summary>
    public Hunter WaitFor(Arrow arrow) => Wait(() => arrow.isHit || arrow.IsDestroyed);

    /// <summary>Into the grass behind all animals.</summary>
    public Arrow Miss() => ShootAt(Hunt.animalsBaseT.Position + new Vector3(0, 0, 45));

    public string TextOf(string label) => Stage.Find(label)?.GetBelow<TextGraphic>()?.Content
        ?? throw new InvalidOperationException($"There is no '{label}' on the screen.");
}
