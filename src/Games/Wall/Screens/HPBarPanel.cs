/*
 * Shows the health of the wall as a bar of three fills with a text beside it. addHp holds the
 * share to be reached, hpBar climbs towards it, and subHp shrinks down to hpBar as the trail.
 * AddHp, SubHp and ResetHpBar read the health from the game, so it has to be changed there before
 * they are called. RefreshHp moves the slower fills and renews the text in each frame.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Games.Displays;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Wall.Screens;

/// <summary>What the wall can still take. Wounds leave a red trail, repairs show ahead in green.</summary>
public sealed class HPBarPanel : Section
{
    // 0.002 of the bar in a frame of a sixtieth.
    private const float SharePerSecond = 0.12f;

    private const float Units = 190, UnitsBetweenTwo = 140;

    private readonly Fill addHp = new("#62D69A"), subHp = new("#FF5A4A"), hpBar = new(Theme.Gold);
    private readonly Strong textHp = new() { Name = "textHp", Wraps = false, IsSteady = true, Align = Alignment.MiddleCenter };
    private readonly Jump wound = new();
    private (int Hp, int Most) shown;

    private static GameMananger Game => GameMananger.GetInstance();

    /// <summary>
    /// The cast keeps the division from dropping the fraction: 30 of 120 gives 0.25. A health below
    /// 0 or above the most stays within the bar.
    /// </summary>
    private static float Left => Math.Clamp(Game.HP / (float)Game.HPMax, 0, 1);

    public void ResetHpBar() => addHp.Share = subHp.Share = hpBar.Share = Left;

    /// <summary>
    /// Only the goal moves here; RefreshHp lets hpBar catch up.
    /// </summary>
    public void AddHp() => addHp.Share = Left;

    public void SubHp()
    {
        // hpBar falls at once while subHp stays where it was, and the gap between them is the
        // trail.
        addHp.Share = hpBar.Share = Left;
        wound.Play();
    }

    /// <summary>In the warm-up nobody threatens the wall.</summary>
    public void SetProcessInfoActive(bool active) => IsVisible = active;

    /// <summary>Lets the bar follow what has happened.</summary>
    public void RefreshHp()
    {
        var way = SharePerSecond * Clock.FrameSeconds;
        // From 0.5 to 0.8 this takes 2.5 seconds. subHp goes along, so a trail that is still there
        // ends when a repair begins.
        if (hpBar.Share < addHp.Share) subHp.Share = hpBar.Share = Vectors.Towards(hpBar.Share, addHp.Share, way);
        if (subHp.Share > hpBar.Share) subHp.Share = Vectors.Towards(subHp.Share, hpBar.Share, way);

        var now = (Math.Max(Game.HP, 0), Game.HPMax);
        // The text is only built when a number has changed, not in each frame.
        if (now == shown) return;
        shown = now;
        textHp.Text = $"{now.Item1}/{now.Item2}";
    }

    protected override Element Build() => new Glass
    {
        Name = "_HPBarTrans", Padding = new Edges(18, 10), Spacing = 14,
        Children =
        [
            new Symbol { Icon = Icons.Wall, Size = 34 },
            new Bar
            {
                Fills = [subHp, addHp, hpBar],
                Units = Game.CurrentGameType == GameTypeEnum.LocalTwoPlayer ? UnitsBetweenTwo : Units,
            },
            textHp,
        ],
    };

    protected override void OnStarted()
    {
        textHp.GameObject.Add(wound);
        ResetHpBar();
    }

    protected override void OnFrame() => RefreshHp();
}
