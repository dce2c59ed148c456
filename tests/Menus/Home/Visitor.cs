using ArclumeSDK.Bluetooth;
using ArclumeSDK.Virtual;
using Fletchwise.Engine.Controls;
using Fletchwise.Game;
using Fletchwise.Menus.Home;
using Fletchwise.Ui.Widgets;
using FocusOn = Fletchwise.Menus.Home.FocusOn;

namespace Fletchwise.Menus.Tests.Home;

/// <summary>Somebody at the home screen.</summary>
internal sealed class Visitor : IDisposable
{
    /// <param name="isStandalone">without accounts and without servers</param>
    /// <param name="bluetooth">null: the mouse is a controller, and linked</param>
    /// <param name="mouse">what it plays until a real controller is linked; null: the one in reach</param>
    public Visitor(bool isStandalone = true, int language = 1, IBleAdapter? bluetooth = null, VirtualController? mouse = null)
    {
        Game = new GameStage(new GameStart { Scene = "Home", IsStandalone = isStandalone, Language = language, Mouse = mouse },
            bluetooth: bluetooth);
        Game.Advance(0.5f);
    }

    public GameStage Game { get; }

    public HomeView Home => Game.Find<HomeView>();

    public FocusOn.ScrollView Row => Game.Find<FocusOn.ScrollView>();

    public Carousel Carousel => Game.Find<Carousel>();

    public IEnumerable<string?> Titles => Carousel.Cards.Select(card => card.Key);

    public void Dispose() => Game.Dispose();

    /// <param name="name">of a card or a button that can be seen</param>
    public void Click(string name)
    {
        var found = Game.Stage.Find(name) ?? throw new InvalidOperationException($"There is no '{name}' to click.");
        found.Need<Button>().Invoke();
        Game.Advance(0.5f);
    }
}
