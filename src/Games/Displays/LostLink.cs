using Fletchwise.App.Playing;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Linking;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using Fletchwise.Ui.Views;

namespace Fletchwise.Games.Displays;

/// <summary>
/// Tells in any game that a controller is gone, until it is back or a hand takes the mouse. Whoever plays alone misses nothing
/// meanwhile: his game rests.
/// </summary>
public sealed class LostLink : Component
{
    // Also over a pointer that stays where it was left.
    private const int SortOrder = PointerTemplate.SortOrder + 1;

    private static readonly string word = BluetoothStatus.GetStatusTextKey(BluetoothStatusEnum.ConnectFail);

    private readonly bool[] wasLinked = new bool[2];
    private readonly GameObject?[] told = new GameObject?[2]; // null: he plays on
    private GameCard? card; // null: no game is played here

    public static void Init() => new GameObject(nameof(LostLink)) { With = [new LostLink()] }.Persist();

    protected override void OnCreated() => Stage.Scenes.Loaded += (_, _) => card = GameCards.In(Stage.Scenes.Active.Name);

    protected override void OnFrame()
    {
        for (var player = 0; player < told.Length; player++)
        {
            var isLinked = PlayerAim.Of(player).Controller is { IsLinked: true };
            if (card is null || isLinked || player == 0 && WhoAims.Now.Hand != Hand.Nobody) Forget(player);
            // Whoever plays alone, or hands his controller on, needs no second one.
            else if (wasLinked[player] && (player == 0 || PlayerAim.Second.IsWanted)) Tell(player, IsForOne(card));
            wasLinked[player] = isLinked && card is not null;
        }
    }

    private bool IsForOne(GameCard card)
        => !card.IsForTwoBows(Stage.Scenes.Active.Name) && GameCards.Of(GameMgr.gameType)?.Number == GameMgr.gameType;

    private void Tell(int player, bool isForOne)
    {
        // Two play on, and whoever has lost his may have keys: he has to see what he shoots at.
        var place = isForOne ? Place.At(Alignment.MiddleCenter)
            : Place.At(player == 0 ? Alignment.UpperLeft : Alignment.UpperRight, new Edges(190, 0, 190, 140));
        told[player] = Sheets.Make("Lost", new Area
        {
            Children =
            [
                new Card
                {
                    Padding = new Edges(56, 36, 56, 36), Place = place,
                    Children = [new Title { Name = "LostLinkWord", Key = word }],
                },
            ],
        }, Theme.Night, SortOrder);
        told[player]?.Persist();
        if (isForOne) Clock.Hold(this);
    }

    private void Forget(int player)
    {
        if (told[player] is not { } sheet) return;
        told[player] = null;
        sheet.Destroy();
        Clock.Release(this);
    }
}
