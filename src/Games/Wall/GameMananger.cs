/*
 * Holds the state of a game: what the wall can take, the players' scores, and whether it is over.
 * GameEnter calls InitGameType, then Init, then Update each frame. Shots from a controller come in
 * through OnModuleShooting, those by touch through touchChecker, and both go on to ShootOut. When
 * SubHp uses up the wall it calls GameOver; from then on Update glides the camera to the end view
 * and reports to UIManager, until ResetMainCamera opens the way for another game.
 */
using System.Numerics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Screens;
using Fletchwise.Games.Wall.Sharing;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;

namespace Fletchwise.Games.Wall;

/// <summary>Keeps the rules: what the wall can still take, the scores, and the end.</summary>
public sealed partial class GameMananger : Singleton<GameMananger>
{
    private const string BrokenWall = "Process/Broken";
    private const int Barrels = 6;
    private const float GlidePerSecond = 2, ArrivedMeters = 0.01f;

    /// <summary>
    /// Indexed by the number of the PlayerTypeEnum. Empty until Init; up to then Of gives null,
    /// scores read 0 and shots are ignored.
    /// </summary>
    private Defender[] defenders = [];
    private Battlefield? battlefield; // null: the tables are still being read
    private UserGameAnalyse1? userGameAnalyse1; // null: nobody keeps a record of this game
    private Vector3 camOriEular, camOriPos;
    private float arclumeSpeed, testSpeed;
    private int highScore;
    private bool isWin;

    public Battlefield Field => battlefield ?? throw new InvalidOperationException("The game has no battlefield yet.");

    public GameTypeEnum CurrentGameType { get; private set; }

    public LanguageType Language { get; private set; }

    /// <summary>What the wall can still take.</summary>
    public int HP { get; private set; }

    public int HPMax { get; private set; }

    public bool IsOver { get; private set; }

    /// <summary>Blown up since the first level began.</summary>
    public int BarrelTriggerCount { get; set; }

    public int TotalScore => ScoreOf(PlayerTypeEnum.First);

    public int TotalScore_2P => ScoreOf(PlayerTypeEnum.Second);

    private bool IsForTwo => CurrentGameType == GameTypeEnum.LocalTwoPlayer;

    public void InitGameType(GameTypeEnum type, Battlefield field)
    {
        CurrentGameType = type;
        battlefield = field;
        Language = TextAutoLanguage2.GetLanguage() switch
        {
            LanguageEnum.English => LanguageType.EN,
            LanguageEnum.Japan => LanguageType.JP,
            _ => LanguageType.CH,
        };
        Stage.Current.Log.Info($"Language:{Language}");
    }

    public void Init(UserGameAnalyse1? analyse)
    {
        userGameAnalyse1 = analyse;
        (camOriEular, camOriPos) = (Field.Eye.Transform.Euler, Field.Eye.Transform.Position);
        // Needs the game type to be set already: with two players the record is withheld from the
        // defenders.
        defenders = Array.ConvertAll(Field.Players,
            player => new Defender(player.CrossHair, player.Bow, IsForTwo ? null : analyse));

        var globals = GameModule.GetInstance();
        HP = HPMax = (int)globals.GetData("wallHp");
        arclumeSpeed = globals.GetData("speedTimes");
        testSpeed = globals.GetData("testspeed");
        touchChecker.onMoved = OnTouchMoved;
        touchChecker.onEnded = OnTouchEnded;
    }

    /// <summary>Each frame.</summary>
    public void Update()
    {
        var seconds = Stage.Current.Clock.FrameSeconds;
        foreach (var defender in defenders)
        {
            // Tied to IsOver each frame, so the bows come back by themselves after
            // ResetMainCamera.
            defender.Bow.GameObject.IsSwitchedOn = !IsOver;
            // While this is above 0, FreeToAim refuses to move the player's aim. It may end
            // slightly below 0, which counts as free.
            if (defender.ShootSpawn > 0) defender.ShootSpawn -= seconds;
        }

        if (PlayerAim.First.IsByHand) touchChecker.Update();
        if (IsOver) GlideToEnd(seconds);
    }

    public void OnModuleShooting(float speed, PlayerTypeEnum player) => ShootOut(speed * arclumeSpeed, true, player);

    /// <param name="bAddCount">the shot comes from a controller, and what it hits counts</param>
    public void ShootOut(float speed, bool bAddCount, PlayerTypeEnum player)
    {
        if (IsOver || Of(player) is not { } defender) return;
        // The latest shot decides for the player: after one by touch, AddScore turns hits away
        // until a controller shoots again.
        defender.AddsScore = bAddCount;
        if (bAddCount && !IsForTwo) userGameAnalyse1?.changeShootingCount(1);
        defender.Bow.Shoot(speed, defender.CrossHair);
    }

    /// <returns>whether it counts</returns>
    public bool AddScore(int score, PlayerTypeEnum player)
    {
        if (IsOver || Of(player) is not { AddsScore: true } defender) return false;
        defender.AddScore(score);
        return true;
    }

    public void SubHp(int hp)
    {
        if (IsOver) return;
        HP -= hp;
        UIManager.GetInstance().SubHp();
        Field.Wall.Shake();
        // HP can be below 0 here, as with 3 left and a blow of 5; GameOver(false) then fills it up
        // again.
        if (HP < 1) GameOver(false);
    }

    public void AddHp(int hp)
    {
        // A repair by exactly HPMax is taken as a complete refill: it resets the bar and plays no
        // effect. Any sum is capped, so 90 + 20 with a maximum of 100 gives 100.
        if (hp != HPMax) Field.AddHpEffect.Play();
        HP = Math.Min(HP + hp, HPMax);
        if (hp == HPMax) UIManager.GetInstance().ResetHpBar();
        UIManager.GetInstance().AddHp();
    }

    /// <summary>For a new game: what was reached before is forgotten.</summary>
    public void SetScore(int score)
    {
        BarrelTriggerCount = 0;
        foreach (var defender in defenders) defender.TotalScore = score;
    }

    public void SetHighScore(int score) => highScore = score;

    public int GetHighScore() => highScore;

    /// <summary>Once a game: whatever falls later changes nothing.</summary>
    public void GameOver(bool isWin)
    {
        if (IsOver) return;
        // A bonus for each barrel not blown up: with 2 of the 6 gone, 4 times the barrel's score.
        // It has to be added before KeepBest, which reads TotalScore.
        if (!IsForTwo && defenders[0].AddsScore)
            defenders[0].AddScore(
                (Barrels - BarrelTriggerCount) * StagePropertyModule.GetInstance().GetData((int)StagePropertyType.Barrel).score);

        KeepBest();
        (IsOver, this.isWin) = (true, isWin);
        if (!isWin) HP = HPMax;
        Field.Wall.End(isWin);
        (isWin ? Field.FailEffect : Field.VictoryEffect).Stop();
        (isWin ? Field.VictoryEffect : Field.FailEffect).Play();
        if (!isWin) AudioMgr.ins.Play(BrokenWall, Field.Process);
        userGameAnalyse1?.SendPoints();
        ProcessManager.GetInstance().GameOver(isWin);
        if (!isWin) EnemyManager.GetInstance().GameOver();
        UIManager.GetInstance().HideMainPanel();
    }

    /// <summary>Back behind the wall, for another game.</summary>
    public void ResetMainCamera()
    {
        // Must come before ResetAim, which without a linked controller turns the bow only while
        // the game isn't over.
        IsOver = false;
        Field.Eye.Transform.Position = camOriPos;
        Field.Eye.Transform.Euler = camOriEular;
        ResetAim(PlayerTypeEnum.First);
        if (IsForTwo) ResetAim(PlayerTypeEnum.Second);
        Field.Wall.Reset();
        Field.FailEffect.Clear();
        Field.VictoryEffect.Clear();
    }

    /// <summary>Whichever way leads out: whoever goes home in the middle has reached it all the same.</summary>
    public void KeepBest()
    {
        // A finished game can come here twice with the same score, from GameOver and from
        // GameEnter.OnDestroyed.
        if (!IsForTwo) LoginMgr.myUserInfo.KeepBest(UIManager.RecordKey, TotalScore);
    }

    private int ScoreOf(PlayerTypeEnum player) => Of(player)?.TotalScore ?? 0;

    private Defender? Of(PlayerTypeEnum player) => (int)player < defenders.Length ? defenders[(int)player] : null;

    private void GlideToEnd(float seconds)
    {
        // Each frame covers a share of what is left: at 60 frames a second about 1/30. The cap of
        // 1 keeps a frame longer than half a second from overshooting.
        var (eye, end, share) = (Field.Eye.Transform, Field.GameOver, MathF.Min(1, GlidePerSecond * seconds));
        eye.Position = Vector3.Lerp(eye.Position, end.Position, share);
        eye.Euler = Vector3.Lerp(eye.Euler, end.Euler, share);
        // Such steps only near their goal, hence the tolerance. Update keeps coming here while
        // IsOver holds, so UIManager.GameOver is called again each frame after arrival.
        if (Vector3.Distance(eye.Position, end.Position) < ArrivedMeters) UIManager.GetInstance().GameOver(isWin);
    }
}
