using Fletchwise.Content.Models;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Wall.Tables;

namespace Fletchwise.Games.Wall.Shooting;

/// <summary>A player's bow. An arrow lies on it, and some time after a shot the next one.</summary>
public sealed class Bow : Component
{
    public const string ArrowTemplate = "Player/Arrow";

    private const float DrawSeconds = 0.35f, Ready = 0.99f;

    private float shootSpawn; // seconds until the next arrow may fly
    private bool hasArrow = true;

    public required PlayerTypeEnum playerTypeEnum { get; init; }

    /// <summary>What is seen of it.</summary>
    public required HeldBow Held { get; init; }

    /// <summary>Where the arrow lies.</summary>
    public required Transform shootPoint { get; init; }

    /// <summary>Of the last shot, in units a second.</summary>
    public float LastSpeed { get; private set; }

    public void Shoot(float speed, Transform crossHair)
    {
        if (!hasArrow || Held.Draw < Ready || shootSpawn > 0) return;
        shootSpawn = GameModule.GetInstance().GetData("downTime");
        GameMananger.GetInstance().SetShootSpawn(shootSpawn, playerTypeEnum);
        LastSpeed = speed;

        var arrow = Stage.Templates.Make(ArrowTemplate);
        arrow.Transform.Position = shootPoint.Position;
        var aim = crossHair.Euler;
        arrow.Need<Arrow>().Init(aim.X, aim.Y, aim.Z, speed, playerTypeEnum);
        Start(CreateWaitForSeconds());
    }

    /// <summary>The next arrow.</summary>
    public void CreateArrow() => Held.HasArrow = hasArrow = true;

    public IEnumerator<Wait> CreateWaitForSeconds()
    {
        Held.HasArrow = hasArrow = false;
        Held.Draw = 0;
        yield return Wait.Seconds(GameModule.GetInstance().GetData("shootInterval"));
        CreateArrow();
    }

    // The end of a game may have cut its last shot short.
    protected override void OnEnabled() => CreateArrow();

    protected override void OnFrame()
    {
        if (shootSpawn > 0) shootSpawn -= Clock.FrameSeconds;
        if (hasArrow && Held.Draw < 1) Held.Draw = MathF.Min(Held.Draw + Clock.FrameSeconds / DrawSeconds, 1);
    }
}
