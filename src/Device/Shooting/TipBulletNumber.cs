using Fletchwise.App.Playing;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Device.Shooting;

/// <summary>Tells the player that the magazine is empty.</summary>
public sealed class TipBulletNumber : Component
{
    private const int SortOrder = 15; // above what a game shows, below what opens over it
    private const float SecondsToRead = 3;

    private static readonly Slot<TipBulletNumber?> shown = new(static () => null);

    /// <summary>In place of the one before.</summary>
    /// <param name="playerType">whose half of the screen it is for; null: there is but one player</param>
    /// <param name="stays">until somebody removes it</param>
    public static void Show(PlayerType? playerType, bool stays)
    {
        RemoveBulletExternally();
        var tip = new Area
        {
            Share = 1,
            Children =
            [
                new Glass
                {
                    Place = Place.At(Alignment.LowerCenter, new Edges(0, 150)),
                    Children =
                    [
                        new Symbol { Icon = Icons.Magazine }, new Strong { Key = "game_magazine_empty", Wraps = false },
                        MouseArcher.SignOf(MouseArcher.MagazineKey),
                    ],
                },
            ],
        };
        var other = new Space { Share = 1 };
        Element[] halves = playerType switch
        {
            PlayerType.FirstPlayer => [tip, other],
            PlayerType.SecondPlayer => [other, tip],
            _ => [tip],
        };
        var screen = Sheets.Make(nameof(TipBulletNumber),
            new Row { Spacing = 0, Stretches = true, Children = halves }, Theme.Night, SortOrder);
        var told = shown.Value = screen.Add(new TipBulletNumber());
        if (!stays) Stage.Current.Tweens.After(SecondsToRead, RemoveBulletExternally).Unscaled().On(told);
    }

    public static void RemoveBulletExternally() => shown.Value?.GameObject.Destroy();
}
