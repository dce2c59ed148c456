using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.App.Sound;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Cameras;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Cameras;
using Fletchwise.Games.Wall.Displays;
using Fletchwise.Games.Wall.Props;
using Fletchwise.Games.Wall.Sharing;
using Fletchwise.Games.Wall.Shooting;
using Fletchwise.Games.Wall.Tables;
using Fletchwise.Games.Wall.Waves;
using Fletchwise.Ui.Pointing;

namespace Fletchwise.Games.Wall;

/// <summary>Keeps the rules: who aims where, what the wall can still take, the scores, and the end.</summary>
public sealed class GameMananger : Singleton<GameMananger>
{
    private const string BrokenWall = "Process/Broken";
    private const int Barrels = 6;
    private const float AimMeters = 100, ScreenPointMeters = 200, GlidePerSecond = 2, ArrivedMeters = 0.01f;

    // Whatever an aim can rest on: the ground itself would draw the bow to the feet of the player.
    private static readonly int aimLayers = ~0 << (GameLayers.Plane + 1);

    private readonly TouchChecker touchChecker = new();
    private Defender[] defenders = [];
    private Battlefield? battlefield; // null: the tables are still being read
    private UserGameAnalyse1? userGameAnalyse1; // null: nobody keeps a record of this game
    private Vector3 camOriEular, camOriPos;
    private ShootTypeEnum typeEnum = ShootTypeEnum.FixedScreen;
    private AimLimits limits;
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

    /// <summary>Where the crosshair on the screen belongs, in the world.</summary>
    public Vector3 hitPoint { get; }

    /// <summary>Where the first player's aim touches the edge of the picture; see <see cref="AimLimits"/>.</summary>
    public int outBoundIndex { get; private set; } = AimLimits.None;

    private bool IsForTwo => CurrentGameType == GameTypeEnum.LocalTwoPlayer;

    /// <summary>The pose that the controller's turn is added to, also for the second player.</summary>
    private Vector3 BaseAngles => IsOver ? Field.GameOver.Euler : defenders[0].OriginalRotation;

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
        defenders = Array.ConvertAll(Field.Players, static player => new Defender(player.CrossHair, player.Bow));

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
            defender.Bow.GameObject.IsSwitchedOn = !IsOver;
            if (defender.ShootSpawn > 0) defender.ShootSpawn -= seconds;
        }

        if (BowCamera.isTouchMode) touchChecker.Update();
        if (IsOver) GlideToEnd(seconds);
    }

    /// <summary>The aim follows the turn of a controller.</summary>
    public void OnRotationUpdate(Quaternion rotation, PlayerTypeEnum player)
    {
        if (FreeToAim(player) is { } defender) Aim(defender, AimLimits.Follow(BaseAngles, rotation));
    }

    /// <summary>The aim follows a light that a camera sees.</summary>
    /// <param name="point">in pixels from the lower left corner</param>
    public void OnScreenPointUpdate(Vector2 point, PlayerTypeEnum player)
    {
        if (FreeToAim(player) is not { } defender) return;
        var ray = Field.Eye.RayThrough(point);
        defender.CrossHair.Rotation = Rotation.Look(ray.At(ScreenPointMeters) - Field.Eye.Transform.Position);
        CrossHairTransRaycast(player);
    }

    /// <summary>What is aimed at now is straight ahead.</summary>
    public void ResetAim(PlayerTypeEnum player)
    {
        if (Of(player) is not { } defender) return;
        defender.CrossHair.LocalRotation = Quaternion.Identity;
        if (ArclumeController.Instance is null || !ArclumeController.IsBluetoothModuleInited())
        {
            if (!IsOver) defender.Bow.Transform.Rotation = defender.CrossHair.Rotation;
            return;
        }

        defender.Bow.Transform.LocalRotation = defender.CrossHair.LocalRotation;
        if (IsForTwo) InfraredDemo.ins?.SetAdjustPointsOffset_full((int)player);
        else if (AimHandler.bRuning9Axis()) AimHandler.ins?.DoIdentity();
        else InfraredDemo.ins?.OnClick_SetAdjustPointsOffset_full();
    }

    public void OnModuleShooting(float speed, PlayerTypeEnum player) => ShootOut(speed * arclumeSpeed, true, player);

    /// <param name="bAddCount">the shot comes from a controller, and what it hits counts</param>
    public void ShootOut(float speed, bool bAddCount, PlayerTypeEnum player)
    {
        if (IsOver || Of(player) is not { } defender) return;
        defender.AddsScore = bAddCount;
        if (bAddCount && !IsForTwo) userGameAnalyse1?.changeShootingCount(1);
        defender.Bow.Shoot(speed, defender.CrossHair);
    }

    /// <summary>For so many seconds the aim of a player stands still.</summary>
    public void SetShootSpawn(float spawn, PlayerTypeEnum player)
    {
        if (Of(player) is { } defender) defender.ShootSpawn = spawn;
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
        if (HP < 1) GameOver(false);
    }

    public void AddHp(int hp)
    {
        if (hp != HPMax) Field.AddHpEffect.Play();
        HP = Math.Min(HP + hp, HPMax);
        if (hp == HPMax) UIManager.GetInstance().ResetHpBar();
        UIManager.GetInstance().AddHp();
    }

    /// <summary>For a new game: what was reached before is forgotten.</summary>
    public void SetScore(int score)
    {
        BarrelTriggerCount = 0;
        foreach (var defender in defenders) (defender.TotalScore, defender.UploadScore) = (score, 0);
    }

    public void SetHighScore(int score) => highScore = score;

    public int GetHighScore() => highScore;

    public void OnUploadScore()
    {
        if (defenders is not [{ UploadScore: >= 1 } defender, ..]) return;
        Stage.Current.Log.Info($"uploadScore:{defender.UploadScore}");
        RankComp.Instance.uploadSinglePlayerGameRes(defender.UploadScore);
        defender.UploadScore = 0;
    }

    /// <summary>Once a game: whatever falls later changes nothing.</summary>
    public void GameOver(bool isWin)
    {
        if (IsOver) return;
        if (!IsForTwo && defenders[0].AddsScore)
            defenders[0].AddScore(
                (Barrels - BarrelTriggerCount) * StagePropertyModule.GetInstance().GetData((int)StagePropertyType.Barrel).score);

        (IsOver, this.isWin) = (true, isWin);
        if (!isWin) HP = HPMax;
        Field.Wall.End(isWin);
        (isWin ? Field.FailEffect : Field.VictoryEffect).Stop();
        (isWin ? Field.VictoryEffect : Field.FailEffect).Play();
        if (!isWin) AudioMgr.ins.Play(BrokenWall, Field.Process);
        if (!IsForTwo) OnUploadScore();
        ProcessManager.GetInstance().GameOver(isWin);
        if (!isWin) EnemyManager.GetInstance().GameOver();
        UIManager.GetInstance().HideMainPanel();
    }

    /// <summary>Back behind the wall, for another game.</summary>
    public void ResetMainCamera()
    {
        IsOver = false;
        Field.Eye.Transform.Position = camOriPos;
        Field.Eye.Transform.Euler = camOriEular;
        ResetAim(PlayerTypeEnum.First);
        if (IsForTwo) ResetAim(PlayerTypeEnum.Second);
        Field.Wall.Reset();
        Field.FailEffect.Clear();
        Field.VictoryEffect.Clear();
    }

    public ShootTypeEnum GetShootType() => typeEnum;

    /// <summary>The game keeps its eye where it is; whoever wants lets it turn with the first bow.</summary>
    public void SetShootType(ShootTypeEnum type)
    {
        typeEnum = type;
        var holder = defenders[0].Bow.GameObject.NeedChild("CameraParent").Transform;
        if (type == ShootTypeEnum.FixedCrossHair)
        {
            if (CrossHair.instance is { } crossHair) crossHair.Rect.AnchoredPosition = Vector2.Zero;
            Field.Eye.Transform.SetParent(holder);
            return;
        }

        foreach (var child in holder.Children.ToArray()) child.SetParent(null);
        if (Stage.Current.Find("UIBoxLeft")?.Get<CanvasGroup>() is { } box) box.TakesHits = type == ShootTypeEnum.FixedScreen;
    }

    /// <summary>Follows the size of the window.</summary>
    public void InitForLimitBound()
    {
        var picture = Field.Eye.PixelRectangle;
        limits = AimLimits.Of(picture.Z, picture.W, Field.Eye.FieldOfViewDegrees);
    }

    /// <summary>Keeps an aim within the picture, and notes which edge it touches.</summary>
    public Vector3 LimitAngles(float x, float y, float z)
    {
        InitForLimitBound();
        var aim = limits.Limit(new Vector3(x, y, z), BaseAngles.Y, IsOver, out var edge);
        outBoundIndex = edge;
        return aim;
    }

    /// <summary>In the end view the aim is pushed back from the edges by a degree at a time.</summary>
    public Vector3 LimitCrossHair(PlayerTypeEnum player, float x, float y, float z)
    {
        var view = Field.Eye.ToViewport(CrossHairTransRaycast(player));
        if (view is { X: > 0 and < 1, Y: > 0 and < 1 }) return new Vector3(x, y, z);
        return new Vector3(x + (view.Y < 0 ? -1 : view.Y > 1 ? 1 : 0), y + (view.X < 0 ? 1 : view.X > 1 ? -1 : 0), z);
    }

    /// <summary>Turns the bow to what is aimed at, and tells where that is.</summary>
    public Vector3 CrossHairTransRaycast(PlayerTypeEnum player)
    {
        var defender = defenders[(int)player];
        var ray = new Ray(defender.CrossHair.Position, defender.CrossHair.Forward);
        var point = Stage.Current.Space.Cast(ray, AimMeters, aimLayers)?.Point ?? ray.At(AimMeters);
        defender.Bow.Transform.LookAt(point);
        return point;
    }

    private int ScoreOf(PlayerTypeEnum player) => Of(player)?.TotalScore ?? 0;

    private Defender? Of(PlayerTypeEnum player) => (int)player < defenders.Length ? defenders[(int)player] : null;

    /// <summary>null: there is no such player, or the shot still shakes the hand</summary>
    private Defender? FreeToAim(PlayerTypeEnum player) => Of(player) is { ShootSpawn: <= 0 } defender ? defender : null;

    private void Aim(Defender defender, Vector3 euler)
    {
        var player = defender.Bow.playerTypeEnum;
        if (IsOver)
        {
            defender.CrossHair.Euler = LimitCrossHair(player, euler.X, euler.Y, euler.Z);
            return;
        }

        defender.CrossHair.Euler = LimitAngles(euler.X, euler.Y, euler.Z);
        CrossHairTransRaycast(player);
    }

    private void OnTouchMoved(Touch touch, bool isOverUI)
    {
        if (isOverUI || touch.Position == touch.Movement || FreeToAim(PlayerTypeEnum.First) is not { } defender) return;
        var (turn, euler) = (touch.Movement * Stage.Current.Clock.FrameSeconds, defender.CrossHair.Euler);
        Aim(defender, new Vector3(euler.X - turn.Y, euler.Y + turn.X, 0));
    }

    private void OnTouchEnded(Touch touch, bool isOverUI)
    {
        if (!isOverUI) ShootOut(testSpeed, false, PlayerTypeEnum.First);
    }

    private void GlideToEnd(float seconds)
    {
        var (eye, end, share) = (Field.Eye.Transform, Field.GameOver, MathF.Min(1, GlidePerSecond * seconds));
        eye.Position = Vector3.Lerp(eye.Position, end.Position, share);
        eye.Euler = Vector3.Lerp(eye.Euler, end.Euler, share);
        if (Vector3.Distance(eye.Position, end.Position) < ArrivedMeters) UIManager.GetInstance().GameOver(isWin);
    }
}
