using ArclumeSDK.Protocol;
using Fletchwise.App.Playing;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Models;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Device.Shooting;

/// <summary>The rounds that are left in the magazine, as a row of pictures.</summary>
public sealed class BulletManager : Element
{
    private const int PictureCount = 15;
    private const float PictureSize = 26;
    private const float PictureSpacing = 2;
    private const float SpentAlpha = 0.28f;

    private readonly Image[] rounds = new Image[PictureCount];

    public int defaultBulletCount { get; private set; } = PictureCount;
    public int bulletCount { get; private set; }
    public int numberOfShotsFired { get; private set; }

    /// <summary>The gun in hand has a larger magazine, or a smaller one; it is full.</summary>
    public event Action? SizeChanged;

    /// <summary>How much of a picture is filled: a large magazine has two rounds for each.</summary>
    public static float FilledShare(int picture, int bulletCount, int defaultBulletCount)
    {
        var roundsOfPicture = MathF.Ceiling((float)defaultBulletCount / PictureCount);
        return Math.Clamp(bulletCount / roundsOfPicture - picture, 0, 1);
    }

    public void ResetBullets() => Show(defaultBulletCount);

    /// <summary>For games that count for themselves.</summary>
    public void Show(int count)
    {
        bulletCount = count;
        Draw();
    }

    public void FireBullet()
    {
        if (bulletCount <= 0) return;
        bulletCount--;
        numberOfShotsFired++;
        Draw();
    }

    /// <summary>Whether as many were fired as one magazine holds.</summary>
    public bool NumberOfShotsFired() => numberOfShotsFired >= defaultBulletCount;

    /// <summary>Whether the magazine is empty; the player is told for some seconds.</summary>
    /// <param name="playerType">whose it is in a game for two; null: there is but one</param>
    public bool bulletZero(PlayerType? playerType = null)
    {
        if (bulletCount > 0) return false;
        TipBulletNumber.Show(playerType, stays: false);
        return true;
    }

    /// <summary>Whether the magazine is empty; the player is told until it is not.</summary>
    public bool bulletZeroNotDelete()
    {
        if (bulletCount > 0) return false;
        TipBulletNumber.Show(playerType: null, stays: true);
        return true;
    }

    public override Extent Wants(Axis axis)
        => axis == Axis.Across ? new(PictureCount * (PictureSize + PictureSpacing), -1, -1) : new(PictureSize, -1, -1);

    protected override void Compose(Surround surround)
    {
        for (var i = 0; i < PictureCount; i++)
        {
            var x = i * (PictureSize + PictureSpacing);
            Add("Spent", RectTransform.Standing(Alignment.MiddleLeft, PictureSize, PictureSize, x),
                Picture(surround, SpentAlpha));
            Add("Round", RectTransform.Standing(Alignment.MiddleLeft, PictureSize, PictureSize, x),
                rounds[i] = Picture(surround, 1));
        }

        ResetBullets();
    }

    protected override void OnCreated()
    {
        TakeMagazine();
        // A gun may be linked only when its game has begun.
        if (BluetoothAim.ins is { } link) link.OnDeviceAndSystemInfoEvent += OnControllerTold;
    }

    protected override void OnDestroyed()
    {
        if (BluetoothAim.ins is { } link) link.OnDeviceAndSystemInfoEvent -= OnControllerTold;
    }

    private static Image Picture(Surround surround, float alpha) => new()
    {
        Sprite = Icons.Bullet.Sprite,
        Color = surround.Theme.Ink.WithAlpha(alpha),
        FillKind = FillKind.Vertical,
        KeepsAspect = true,
        IsHitTarget = false,
    };

    private void OnControllerTold(ConnectPlatform platform, BluetoothDeviceType type) => TakeMagazine();

    /// <summary>Once for each gun, which says more than once what it is.</summary>
    private void TakeMagazine()
    {
        if (BluetoothAim.ins is not { } link || ControllerModel.Of(link.isMainConnectToGunType()) is not { } gun) return;
        if (gun.Rounds == defaultBulletCount) return;
        defaultBulletCount = gun.Rounds;
        ResetBullets();
        SizeChanged.Tell();
    }

    private void Draw()
    {
        for (var i = 0; i < PictureCount; i++) rounds[i].FillShare = FilledShare(i, bulletCount, defaultBulletCount);
        if (bulletCount > 0) TipBulletNumber.RemoveBulletExternally();
    }
}
