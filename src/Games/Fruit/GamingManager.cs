/*
 * Runs a game from StartGame to EndGame. Shots come from ShootCheck through ArclumeFireArrow, or
 * from ReadTouch, and meet in FireArrow. Waves decides when the cannon fires; its OnCannonFire
 * event then leads through SpawnAFruit to Spawn, and the fruit reports back to OnFruitHit or
 * AFruitArrived, which change score and lives. Start, end and destruction all go through Reset.
 * Two things hold the clock, each under its own key: the pause with Crosshair, the great hit with
 * UI.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Server;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Games.Fruit.Flying;
using Fletchwise.Games.Fruit.Rules;
using Fletchwise.Games.Fruit.Screens;

namespace Fletchwise.Games.Fruit;

/// <summary>Keeps the rules: the shots, the score, the lives, and the end.</summary>
public sealed class GamingManager : Component
{
    /// <summary>
    /// 24.5 m/s². The pieces of burst fruit fall by it too, so a change here alters their flight as
    /// well.
    /// </summary>
    public const float GravityMultiplier = 2.5f, Gravity = 9.8f * GravityMultiplier;

    private const float ArrowSpeedMultiplier = 8, BulletSpeed = 800, TouchSpeed = 20, TouchDepth = 10, maxDistance = 200;
    private const float BowCooldown = 0.5f, GunCooldown = 0.2f, SecondsToEnd = 2;
    private const float GreatHitSeconds = 0.07f, GreatHitSpeed = 0.03f;
    private const float FruitDegrees = 1.6f, BombDegrees = 5;
    private const int Points = 5, CriticalPoints = 10, PomegranatePoints = 1, PointsForLife = 100;

    private static readonly Vector3 beforeTheEye = new(0, 0, 10);

    private UserGameAnalyse1? userGameAnalyse1; // null: the scene has just been built
    private Tween? pendingEnd; // null: the game goes on
    /// <summary>
    /// Seconds until the next shot is allowed; 0 means ready.
    /// </summary>
    private float FireCooldownTime_Current;
    private int bullseyes; // in a row
    /// <summary>
    /// bAddCountScore says whether hits earn points. Each call of FireArrow sets it: true for the
    /// controller, false for touch.
    /// </summary>
    private bool bGameStarted, bGamePaused, bAddCountScore;

    public required Camera Cam { get; init; }

    /// <summary>Shakes it.</summary>
    public required Jolt Jolt { get; init; }

    public required CannonController Cannon { get; init; }

    public required FruitField Field { private get; init; }

    public required Waves Waves { private get; init; }

    public required Freeze Freeze { private get; init; }

    public required ComboTime ComboTime { private get; init; }

    public required GamingUI UI { get; init; }

    public required KdFruitMaster Crosshair { get; init; }

    /// <summary>What each game begins with.</summary>
    public int StartScores { get; set; }

    /// <summary>
    /// Raised after Reset, with the final score.
    /// </summary>
    public event Action<EndGameReason, int>? OnGameEnd;

    /// <summary>A shot in the menu.</summary>
    public event Action? StartWanted;

    public int Scores { get; private set; }

    /// <summary>
    /// Hits since the last miss; shown from the second one on.
    /// </summary>
    public int Combos { get; private set; }

    /// <summary>
    /// Stays between 0 and GamingValues.LifeCount; UpdateLife guards both ends.
    /// </summary>
    public int Life { get; private set; }

    /// <summary>Made in this game.</summary>
    public int FruitWaves => Waves.Made;

    /// <summary>In the order in which they were shot.</summary>
    public List<FruitBehavior> FruitsInField => Field.Fruits;

    /// <summary>Takes a thing away after so many seconds of the game, if it is still there then.</summary>
    public static void DelayDestroy(Component executor, GameObject target, float seconds) => executor.After(seconds, () =>
    {
        if (target.Exists()) target.Destroy();
    });

    public bool IsGameStarted() => bGameStarted;

    public bool IsGamePaused() => bGamePaused;

    public void StartGame()
    {
        // Comes first because it also switches the aiming off, which is switched on again below.
        Reset();
        Scores = StartScores;
        UI.ShowScore(Scores);
        (Combos, bullseyes, Life) = (0, 0, GamingValues.LifeCount);
        // Life is already full here, so this adds none and only shows the number.
        UpdateLife(bDecrease: false);
        UI.IsShown = bGameStarted = Cannon.IsManned = Crosshair.IsAiming = true;
        Waves.Begin();
        UpdateTheMagazine();
    }

    /// <summary>Until the next shot, or until somebody presses the button that it shows.</summary>
    public void PauseGame()
    {
        if (!bGameStarted) return;
        bGamePaused = UI.Resume_btn.IsVisible = Crosshair.IsMenuUp = true;
        Crosshair.IsAiming = false;
        // Held under another key than in HoldBreath, so a great hit that runs out meanwhile
        // doesn't end the pause.
        Clock.Hold(Crosshair);
    }

    public void ResumeGame()
    {
        // Reset calls this whether or not the game is paused; without the check it would switch
        // things that no pause had changed.
        if (!bGamePaused) return;
        bGamePaused = UI.Resume_btn.IsVisible = Crosshair.IsMenuUp = false;
        Crosshair.IsAiming = true;
        Clock.Release(Crosshair);
    }

    /// <summary>Before its time; the score counts all the same.</summary>
    public void ExitGame() => EndGame(EndGameReason.UserExit);

    /// <summary>Sums up the session, and then goes home.</summary>
    public void onShowResultView()
    {
        UI.IsShown = false;
        userGameAnalyse1?.showResultView(() => Stage.Scenes.Load("Home"));
    }

    /// <param name="speed">of the controller's shot, in metres per second</param>
    public void ArclumeFireArrow(float speed)
    {
        // The order of the tests counts. The pause is asked about before Scale, because the pause
        // itself holds the clock; asked the other way round, a shot could not end it. Such a shot
        // is used up by resuming and sends no arrow.
        if (Clock.GameSeconds == 0) return;
        if (bGamePaused) ResumeGame();
        else if (Clock.Scale == 0) return;
        else if (bGameStarted) FireArrow(speed * ArrowSpeedMultiplier, WayThrough(Crosshair.Position, 1), bAddCount: true);
        else StartWanted?.Invoke();
    }

    public void OnFruitHit(FruitBehavior fruit, Vector3 hitPoint, bool bCritical)
    {
        Combos++;
        var isPomegranate = fruit.GetFruitType() == FruitType.ComboPomegranate;
        var points = isPomegranate ? PomegranatePoints : bCritical ? CriticalPoints : Points;
        // A full hundred gives a life back, but never more than LifeCount.
        if (GainScore(points)) UpdateLife(bDecrease: false);
        if (!isPomegranate) UI.ShowPoints(points, Cam.ToScreen(hitPoint), bCritical);
        // A pomegranate doesn't count as a bullseye even when hit in the middle: it goes to the
        // else branch and ends the row.
        if (bCritical && !isPomegranate)
        {
            AudioManager.PlayBullseye(++bullseyes);
            HoldBreath();
        }
        else bullseyes = 0;

        if (Combos > 1) UI.ShowCombo(Combos);

        switch (fruit.GetFruitType())
        {
            case FruitType.ComboPomegranate:
                // Returns before DestroyFruit: what becomes of a pomegranate is left to ComboTime.
                ComboTime.Hit(fruit);
                return;
            case FruitType.FrozenBanana:
                Freeze.Begin();
                break;
            case FruitType.RainbowApple:
                _ = new GameObject("FullscreenClearBubble")
                {
                    At = fruit.Transform.Position, With = [new FullscreenClearBubbleBehavior { Field = Field }],
                };
                break;
        }

        DestroyFruit(fruit);
    }

    /// <summary>One more fruit leaves the cannon.</summary>
    public FruitBehavior Spawn(FruitType type)
    {
        // Looks is the list that Waves resets for each wave, so the fruit must come from there to
        // keep the looks within a wave apart.
        var fruit = FruitBehavior.Make(type, Waves.Looks.GetFruit(type));
        fruit.OnArrive += AFruitArrived;
        fruit.OnHitEvent += OnFruitHit;
        // Up to 7 m to either side of the camera and 2 to 10 m below it, so that the fruits don't
        // all come along one line.
        var target = Cam.Transform.Position + new Vector3(Stage.Dice.Real(-7, 7), Stage.Dice.Real(-10, -2), 0);
        // Made has already been counted up when a wave's fruit flies, so the first wave passes 1
        // here, not 0.
        fruit.Init(Cannon.GetFiringPoint(), target, GamingValues.GetFruitLifetime(FruitWaves, Scores));
        FruitsInField.Add(fruit);
        return fruit;
    }

    public void DestroyFruit(FruitBehavior fruit) => Field.Smash(fruit);

    public void MissShoot() => Combos = bullseyes = 0;

    /// <summary>A bomb ends the game, anything else costs a life. The game goes on until the end comes.</summary>
    public void AFruitArrived(FruitBehavior fruit)
    {
        if (fruit.GetFruitType() == FruitType.Bomb)
        {
            // A bomb takes no life; it starts the countdown to the end whatever Life is.
            fruit.StandBeforeTheEye(beforeTheEye);
            Jolt.Begin(BombDegrees);
            DelayEndGame();
            DestroyFruit(fruit);
            return;
        }

        Jolt.Begin(FruitDegrees);
        if (UpdateLife(bDecrease: true)) DelayEndGame();
        // Read before the fruit is smashed, since the stain needs the place where it was.
        var place = Cam.ToScreen(fruit.Transform.Position);
        DestroyFruit(fruit);
        UI.SpawnStain(fruit.Look.Juice, place);
    }

    public void EndGame(EndGameReason reason)
    {
        // Kills a pending end first, so leaving during the last two seconds doesn't end the game
        // twice. Scores is left alone, so the listeners below still get the final number;
        // StartGame sets it anew.
        Reset();
        bGameStarted = UI.IsShown = false;
        userGameAnalyse1?.SendPoints();
        OnGameEnd?.Invoke(reason, Scores);
    }

    public void UpdateTheMagazine() => UI.Magazine.ResetBullets();

    protected override void OnStarted()
    {
        // Begun once for the scene, so several games in a row share one session.
        userGameAnalyse1 = FruitCard.Card.Begin(static points => $"水果游戏上传的积分为：{points}");
        Cannon.OnCannonFire += SpawnAFruit;
        (UI.Pause_btn.Clicked, UI.Resume_btn.Clicked, UI.Exit_btn.Clicked) = (PauseGame, ResumeGame, ExitGame);
        // Must stay last: without ShootCheck the method ends here, and only touch can shoot.
        if (ShootCheck.ins is not { } shots) return;
        shots.OnGameShoot += ArclumeFireArrow;
        shots.OnGameUpdateTheMagazine += UpdateTheMagazine;
    }

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        // Runs before the check below, so the cooldown also passes between games.
        FireCooldownTime_Current = MathF.Max(FireCooldownTime_Current - seconds, 0);
        if (!bGameStarted || seconds == 0) return;
        ReadTouch();
        Waves.Run(seconds, Scores);
    }

    protected override void OnDestroyed()
    {
        Reset();
        // ShootCheck is reached through a static member; handlers left on it could still call this
        // manager after its end.
        if (ShootCheck.ins is not { } shots) return;
        shots.OnGameShoot -= ArclumeFireArrow;
        shots.OnGameUpdateTheMagazine -= UpdateTheMagazine;
    }

    /// <summary>Nothing of one game may reach the next: no end, no frost, no fruit.</summary>
    private void Reset()
    {
        pendingEnd?.Kill();
        pendingEnd = null;
        ResumeGame();
        TipBulletNumber.RemoveBulletExternally();
        Crosshair.IsAiming = false;
        // The release that HoldBreath has planned may still be to come; this gives the next game
        // its full speed at once.
        Clock.Release(UI);
        Freeze.End();
        ComboTime.End();
        Field.Clear();
        Cannon.ResetPos();
    }

    /// <summary>Without a controller a finger or the mouse shoots, for practice: it earns nothing.</summary>
    private void ReadTouch()
    {
        // A press on a button of the screen must not shoot as well.
        if (!PlayerAim.First.IsByHand || !Stage.Input.WasPressed(MouseButton.Left) || Stage.Pointers.IsOverCanvas()) return;
        Crosshair.Position = Stage.Input.Pointer;
        MouseFireArrow(Stage.Input.Pointer);
    }

    private void MouseFireArrow(Vector2 screenPos) => FireArrow(TouchSpeed, WayThrough(screenPos, TouchDepth), bAddCount: false);

    private Vector3 WayThrough(Vector2 screen, float depth) => Cam.ToWorld(new Vector3(screen, depth)) - Cam.Transform.Position;

    private void FireArrow(float speed, Vector3 dir, bool bAddCount)
    {
        bAddCountScore = bAddCount;
        // A shot within the cooldown is dropped before it costs a bullet. At 0.2 s a gun gets at
        // most five shots a second, at 0.5 s a bow two.
        if (!bGameStarted || FireCooldownTime_Current > 0) return;
        var isGun = GlobalData.IsGun;
        FireCooldownTime_Current = isGun ? GunCooldown : BowCooldown;
        if (UI.isBulletStatus)
        {
            // With an empty magazine nothing flies, though the cooldown has begun.
            if (UI.Magazine.bulletZeroNotDelete()) return;
            UI.Magazine.FireBullet();
        }

        var from = Cam.Transform.Position + dir;
        // A bullet uses only the direction of dir, an arrow its length too: where dir is 10 long,
        // the touch speed of 20 becomes 200 m/s. Changing TouchDepth therefore changes the speed.
        var arrow = ArrowBehavior.Shoot(Field, isGun, from, isGun ? dir.Unit() * BulletSpeed : dir * speed);
        AudioManager.Play(isGun ? SoundCategory.GunFire : SoundCategory.ArrowFire);
        arrow.OnMissShoot += MissShoot;
        // Looks for hits within this very call, so the handler for misses has to be attached
        // before.
        if (isGun) CheckCollision(arrow, from, dir.Unit());
        // Practice shots by touch stay out of the count, as they do out of the score.
        if (bAddCount) userGameAnalyse1?.changeShootingCount(1);
    }

    /// <summary>A bullet is there at once.</summary>
    private void CheckCollision(ArrowBehavior projectile, Vector3 spawnPos, Vector3 direction)
        => Field.HitAlong(spawnPos, spawnPos + direction * maxDistance, projectile);

    private void SpawnAFruit()
    {
        if (Waves.Take() is { } type) Spawn(type);
    }

    /// <summary>A great hit is felt. Time never stands quite still: whoever shoots right now must not lose the arrow.</summary>
    private void HoldBreath()
    {
        Clock.Hold(UI, GreatHitSpeed);
        // Unscaled, because on the slowed clock 0.07 s would last 0.07 / 0.03, about 2.3 s.
        Stage.Tweens.After(GreatHitSeconds, () => Clock.Release(UI)).Unscaled().On(this);
    }

    /// <returns>whether another hundred is full</returns>
    private bool GainScore(int points)
    {
        var before = Scores;
        if (bAddCountScore)
        {
            Scores += points;
            userGameAnalyse1?.Earn(points);
        }

        UI.ShowScore(Scores);
        // Whole division: 95 to 105 goes from 0 to 1 and is true, 90 to 95 stays at 0. A hit adds
        // 10 at most, so it can't pass two hundreds at once. If nothing was earned, both sides
        // differ by one and it is false.
        return Scores / PointsForLife == before / PointsForLife + 1;
    }

    /// <returns>whether none is left</returns>
    private bool UpdateLife(bool bDecrease)
    {
        if (bDecrease)
        {
            Life = Math.Max(Life - 1, 0);
            AudioManager.Play(AudioManager.GetLooseLifeSound());
        }
        else if (Life < GamingValues.LifeCount)
        {
            Life++;
            UI.ShowAddLife();
        }

        UI.ShowLife(Life);
        return Life == 0;
    }

    /// <summary>
    /// A second arrival within the two seconds keeps the end that is already planned instead of
    /// putting it off. Only Reset makes the field null again.
    /// </summary>
    private void DelayEndGame() => pendingEnd ??= After(SecondsToEnd, () => EndGame(EndGameReason.GameOver));
}
