using System.Globalization;
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Device.Shooting;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Archer.Aiming;

/// <summary>The board beside the range that shows how fast the last arrow flew.</summary>
public sealed class Billboard : Component, IMagazineReceiver
{
    private const float KmhPerMetersPerSecond = 3.6f;
    private const string ChineseLabel = "速度               千米/小时", OtherLabel = "Arrow Speed                kmph";

    // In gun mode the board hangs lower, beside the magazine.
    private static readonly Vector3 canvasOfGuns = new(0, -1.2f, 0);

    /// <summary>null: this scene has none</summary>
    public static Billboard? ins { get; private set; }

    public required TextGraphic speedText { get; init; }

    public required TextGraphic speedLabel { get; init; }

    public required GameObject canvasBB { get; init; }

    /// <summary>null: bows have no magazine</summary>
    public BulletManager? bulletManager { get; init; }

    /// <summary>In km/h.</summary>
    public float arrowSpeed { get; private set; }

    public float arrowSpeedScale { get; private set; } = 1;

    public void SetArrowSpeed(float metersPerSecond) => arrowSpeed = metersPerSecond * KmhPerMetersPerSecond;

    public void SetArrowSpeedScale(float scale) => arrowSpeedScale = scale;

    public void ShowSpeed()
    {
        var speed = arrowSpeed * arrowSpeedScale;
        SetShootSpeedText(speed.ToString("f" + CommonConfig.arrowSpeedPrecision, CultureInfo.InvariantCulture));
    }

    public void SetShootSpeedText(string text) => speedText.Content = text;

    public string GetShootSpeedText() => speedText.Content;

    void IMagazineReceiver.OnMagazineInserted() => bulletManager?.ResetBullets();

    void IMagazineReceiver.OnMagazineRemoved() { }

    protected override void OnCreated()
    {
        ins = this;
        ShootCheck.ins?.Magazines.Add(this, MagazineRank.SpeedBoard);
        if (TextAutoLanguage2.GetLanguage() == LanguageEnum.Chinese)
        {
            Place(speedLabel, new(-0.08f, 2.95f, -0.1f), new(0.0653898f, 0.1120968f, 0.93414f));
            speedLabel.Content = ChineseLabel;
            PlaceNumber(new(-0.85f, 2.86f, -0.1f), pivot: new(0, 0.29f));
        }
        else
        {
            Place(speedLabel, new(-0.06f, 2.95f, -0.1f), new(0.0535241f, 0.0917556f, 0.76463f));
            speedLabel.Content = OtherLabel;
            PlaceNumber(new(0.84f, 2.95f, -0.1f), pivot: new(1, 0.5f));
        }

        if (GlobalData.MyDeviceMode == DeviceMode.Gun) canvasBB.Transform.LocalPosition = canvasOfGuns;
    }

    protected override void OnStarted()
    {
        if (!GameMgr.HideBillboard) return;
        GameMgr.HideBillboard = false;
        GameObject.IsSwitchedOn = false;
    }

    protected override void OnDestroyed()
    {
        if (ins == this) ins = null;
    }

    /// <summary>The blanks of the label leave room for it, from one side. The pivot brings both onto one line.</summary>
    private void PlaceNumber(Vector3 at, Vector2 pivot)
    {
        speedText.Rect.Pivot = pivot;
        speedText.Transform.LocalPosition = at;
    }

    private static void Place(TextGraphic text, Vector3 at, Vector3 scale)
        => (text.Transform.LocalPosition, text.Transform.LocalScale) = (at, scale);
}
