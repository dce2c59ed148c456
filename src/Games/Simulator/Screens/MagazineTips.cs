using System.Globalization;
using Fletchwise.Device.Aiming;
using Fletchwise.Device.Virtual;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>Tells what the weapon needs, below the targets.</summary>
internal sealed class MagazineTips : Section
{
    private readonly Strong reloadedWords = new() { Name = "Time", Wraps = false };
    private readonly Glass reloading = Tip(Icons.Magazine, "lab_insert-magazine", MouseArcher.MagazineKey);
    private readonly Glass change = Tip(Icons.Magazine, "lab_change-magazine", MouseArcher.MagazineKey);
    private readonly Glass chamber = Tip(Icons.Bullet, "lab_chamber", MouseArcher.ChamberKey);
    private readonly Glass empty = Tip(Icons.Warning, "lab_empty");
    private readonly Glass reloaded;
    private Chip[] signs = [];
    private Glass? current_ReloadTipObj; // null: the magazine needs nothing
    private double readUntilSeconds; // the time of the last change

    public MagazineTips() => reloaded = Tip(Icons.Check, "Reloaded", reloadedWords);

    /// <summary>Somebody shot without a round.</summary>
    public void ShowEmpty() => empty.IsVisible = true;

    public void ShowChamber(bool isEmpty) => chamber.IsVisible = isEmpty;

    public void ShowRounds(int left) => Show(left == 0 ? change : null);

    public void ShowReloading() => Show(reloading);

    /// <param name="seconds">0: it was no change, or nobody saw it, and the last one may still be read</param>
    public IEnumerator<Wait> ShowReloaded(float seconds, float secondsToRead)
    {
        empty.IsVisible = false;
        if (seconds == 0)
        {
            Show(Clock.GameSeconds < readUntilSeconds ? reloaded : null);
            yield break;
        }

        readUntilSeconds = Clock.GameSeconds + secondsToRead;
        (reloadedWords.Key, reloadedWords.Arguments) = ("lab_reloaded", [seconds.ToString("F1", CultureInfo.InvariantCulture)]);
        Show(reloaded);
        yield return Wait.Seconds(secondsToRead);
        // The new one may be empty by now.
        if (current_ReloadTipObj == reloaded) Show(null);
    }

    protected override Element Build() => new Column
    {
        Spacing = 12, Align = Alignment.LowerCenter, Padding = new Edges(0, 36),
        Children = [new Space { Share = 1 }, empty, chamber, reloading, reloaded, change],
    };

    protected override void OnStarted() => signs = [.. GameObject.GetAllBelow<Chip>()];

    // The screen is kept for the next drill, and by then the player may hold a gun.
    protected override void OnFrame()
    {
        foreach (var sign in signs) sign.IsVisible = WhoAims.Now.Hand == Hand.Mouse;
    }

    /// <param name="keyboardKey">that does it, too; null: none</param>
    private static Glass Tip(Icon icon, string key, Key? keyboardKey = null)
        => Tip(icon, key, new Strong { Key = key, Wraps = false }, keyboardKey);

    private static Glass Tip(Icon icon, string name, Strong words, Key? keyboardKey = null) => new()
    {
        Name = name, IsVisible = false,
        Children =
        [
            new Symbol { Icon = icon, Tone = Tone.Gold }, words,
            .. keyboardKey is { } key ? [MouseArcher.SignOf(key)] : Array.Empty<Element>(),
        ],
    };

    private void Show(Glass? tip)
    {
        if (current_ReloadTipObj is { } last) last.IsVisible = false;
        current_ReloadTipObj = tip;
        if (tip is not null) tip.IsVisible = true;
    }
}
