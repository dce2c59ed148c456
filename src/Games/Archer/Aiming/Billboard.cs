/*
 * Keeps the speed of the last shot and writes it on the board as text. SetArrowSpeed and
 * SetArrowSpeedScale only store their values, so both must be called before ShowSpeed, which
 * multiplies and displays them. On creation the board hands itself to its archer, through whom the
 * static ins finds it.
 */
using System.Globalization;
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Archer.Equipment;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>The board beside the range that shows how fast the last arrow flew.</summary>
public sealed class Billboard(Marksman archer) : Component, IMagazineReceiver
{
    private const float KmhPerMetersPerSecond = 3.6f;

    // Below what is measured, where the number ends.
    private const string Unit = "\nkm/h";
    private static readonly Vector3 beforeUnit = new(0.24f, 2.72f, -0.1f);

    // In gun mode the board hangs lower, beside the magazine.
    private static readonly Vector3 canvasOfGuns = new(0, -1.2f, 0);

    /// <summary>The first player's; null: this scene has none</summary>
    public static Billboard? ins => Marksman.ins?.Board;

    public required TextGraphic speedText { get; init; }

    public required TextGraphic speedLabel { get; init; }

    public required GameObject canvasBB { get; init; }

    /// <summary>null: bows have no magazine</summary>
    public BulletManager? bulletManager { get; init; }

    /// <summary>In km/h.</summary>
    public float arrowSpeed { get; private set; }

    /// <summary>
    /// Applied only when the speed is shown; arrowSpeed itself stays unscaled.
    /// </summary>
    public float arrowSpeedScale { get; private set; } = 1;

    public void SetArrowSpeed(float metersPerSecond) => arrowSpeed = metersPerSecond * KmhPerMetersPerSecond;

    public void SetArrowSpeedScale(float scale) => arrowSpeedScale = scale;

    public void ShowSpeed()
    {
        var speed = arrowSpeed * arrowSpeedScale;
        // The invariant culture keeps a point as decimal sign in every language. 50 m/s at scale 1
        // and precision 1 gives "180.0".
        SetShootSpeedText(speed.ToString("f" + CommonConfig.arrowSpeedPrecision, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Replaces only the text; arrowSpeed keeps its value, and the next ShowSpeed overwrites this.
    /// </summary>
    public void SetShootSpeedText(string text) => speedText.Content = text;

    public string GetShootSpeedText() => speedText.Content;

    void IMagazineReceiver.OnMagazineInserted() => bulletManager?.ResetBullets();

    void IMagazineReceiver.OnMagazineRemoved() { }

    protected override void OnCreated()
    {
        archer.Board = this;
        // Only the first player's board listens to the magazine, so a second board doesn't reset
        // bullets too.
        if (archer.Player == PlayerAim.First) ShootCheck.ins?.Magazines.Add(this, MagazineRank.SpeedBoard);
        var isGun = GlobalData.IsGun;
        speedLabel.Content = TextAutoLanguage2.GetTextByKey(isGun ? "game_bullet-speed" : "game_arrow-speed") + Unit;
        speedText.Transform.LocalPosition = beforeUnit;
        if (isGun) canvasBB.Transform.LocalPosition = canvasOfGuns;
    }

    protected override void OnStarted()
    {
        // The request holds for one board: it is cleared here, or boards started later would be
        // switched off as well.
        if (!GameMgr.HideBillboard) return;
        GameMgr.HideBillboard = false;
        GameObject.IsSwitchedOn = false;
    }
}
