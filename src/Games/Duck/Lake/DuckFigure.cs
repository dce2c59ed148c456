/*
 * Draws a duck from paper pieces and moves it by formulas of time. Build makes a duck with orders
 * and ties feathers, splash and sound to its events; BuildStartDuck makes one with the figure
 * alone. Both go through Draw for the pieces and Raise for the object that holds them.
 * PlayAnimation then picks a movement and resets its time, and OnFrame calls the matching method,
 * which sets the wings through Wings and the body through Pose.
 */
using System.Numerics;
using Fletchwise.App.Playing;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>A duck of paper: a body and two wings on a pin, with the movements that it has.</summary>
public sealed class DuckFigure : Component
{
    public const string Upward = "01", Level = "02", Struck = "03", Falling = "04", Held = "05";

    private const float Width = 150, Height = 100;
    private const float FlapsPerSecond = 4.5f, SpinsPerSecond = 2.5f, ThinnestWing = 0.14f;

    private readonly Transform body, nearWing, farWing, arrow;
    private readonly Image eye;
    private readonly float beat; // no two ducks flap together
    private string animation = "";
    private float seconds;

    private DuckFigure(GameObject body, GameObject nearWing, GameObject farWing, GameObject eye, GameObject arrow)
    {
        (this.body, this.arrow) = (body.Transform, arrow.Transform);
        (this.nearWing, this.farWing) = (nearWing.Transform, farWing.Transform);
        this.eye = eye.Need<Image>();
        // Shifts the phase of the wing beat in Fly; the other movements do not use it.
        beat = Stage.Current.Dice.Real();
    }

    /// <summary>The colour of what comes off when it is hit.</summary>
    public required Color Feathers { get; init; }

    /// <summary>A duck that flies by its orders.</summary>
    public static Duck Build(DuckConfig orders, RectTransform area) => Stage.Current.Build(() =>
    {
        var figure = Draw(orders.type, out var pieces);
        var duck = new Duck { config = orders, Figure = figure };
        // The handlers take the duck from their argument and capture nothing. Droplets expects
        // pixels from the lower left corner, so the position of the duck is passed on as such.
        duck.onHitDead += static hit => Droplets.Pluck(hit.Transform.Position.XY(), hit.Figure.Feathers, 11);
        duck.onFallDonwStart += static hit => Droplets.Pluck(hit.Transform.Position.XY(), hit.Figure.Feathers, 4);
        duck.onFallDonwEnd += static hit =>
        {
            Droplets.Splash(hit.Transform.Position.XY());
            AudioManager.PlaySplash(hit.GameObject);
        };
        Raise("Duck", pieces, area, new(orders.positionX, 0), figure, duck);
        return duck;
    });

    /// <summary>A duck that waits to be shot, so that the game begins.</summary>
    public static RectTransform BuildStartDuck(RectTransform picture) => Stage.Current.Build(() =>
    {
        // There is no Duck component here, so this one flaps on the spot and follows no orders.
        var figure = Draw(DuckConfig.Green, out var pieces);
        var duck = Raise("DuckForGameStart", pieces, picture, default, figure);
        (duck.AnchorMin, duck.AnchorMax, duck.AnchoredPosition) = (new(0.5f), new(0.5f), new(0, -60));
        duck.LocalScale = new Vector3(1.5f);
        figure.PlayAnimation(Level);
        return duck;
    });

    /// <summary>One of the movements, again and again.</summary>
    public void PlayAnimation(string name)
    {
        // Repeating a name must not reset the time, or a movement that is asked for in each frame
        // would stay at its start.
        if (animation == name) return;
        (animation, seconds) = (name, 0);
        var isDead = name is Struck or Falling or Held;
        eye.Sprite = Paper.Drawing(isDead ? "eye-hit" : "eye");
        // The arrow shows in a duck that was hit, unless the game is played with a gun.
        arrow.GameObject.IsSwitchedOn = isDead && !GlobalData.IsGun;
        (arrow.LocalPosition, arrow.LocalEuler) = name switch
        {
            Struck => (new Vector3(-20, -55, 0), new Vector3(0, 0, 145)),
            Falling => (new Vector3(0, 35, 0), Vector3.Zero),
            _ => (new Vector3(34, -77, 0), new Vector3(0, 0, 232)),
        };
    }

    protected override void OnFrame()
    {
        seconds += Clock.FrameSeconds;
        switch (animation)
        {
            case Upward: Fly(pitch: 24, FlapsPerSecond * 1.5f); break;
            case Level: Fly(pitch: 0, FlapsPerSecond); break;
            case Struck: Startle(); break;
            case Falling: Tumble(); break;
            case Held: Dangle(); break;
        }
    }

    private static DuckFigure Draw(int kind, out GameObject[] pieces)
    {
        // The pivot lies near the root of the wing, so that turning and flattening leave the root
        // in its place.
        var farWing = Paper.Piece($"wing-{kind}", 82, 73, new(10, 2), new(0.72f, 0.1f));
        var nearWing = Paper.Piece($"wing-{kind}", 82, 73, new(-2, 0), new(0.72f, 0.1f));
        // Light from behind: the far side is darker.
        farWing.Need<Image>().Color = "#8C9A9C";
        var eye = Paper.Piece("eye", 14, 14, new(47, 19));
        var trunk = Paper.Piece($"body-{kind}", Width, Height);
        var arrow = Paper.Piece("arrow-stuck", 24, 88);
        arrow.Name = "Arrow";
        arrow.IsSwitchedOn = false;
        // The order is from back to front: the near wing covers the trunk and the eye. The arrow
        // stays outside this group, so Pose does not squeeze or tilt it.
        var body = Paper.Spot("Body", RectTransform.Filling(), farWing, trunk, eye, nearWing);
        pieces = [body, arrow];
        return new DuckFigure(body, nearWing, farWing, eye, arrow)
        {
            Feathers = kind switch { DuckConfig.Red => "#B85A4A", DuckConfig.Blue => "#5F82B8", _ => "#9A7850" },
        };
    }

    private static RectTransform Raise(
        string name, GameObject[] pieces, RectTransform parent, Vector2 at, params Component[] with)
    {
        // Anchored to the lower left corner of the parent, which makes positionX a distance from
        // its left edge. BuildStartDuck replaces these anchors afterwards.
        var place = new RectTransform
        {
            AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, SizeDelta = new(Width, Height), AnchoredPosition = at,
        };
        var duck = new GameObject(name, place) { Layer = Layers.Ui, With = with, Children = pieces };
        duck.Transform.SetParent(parent, keepWorldPose: false);
        return place;
    }

    private void Fly(float pitch, float flapsPerSecond)
    {
        // Sine and cosine of one phase: lift runs a quarter beat ahead of up. The wing height goes
        // from 1.1 down to -0.7, where the negative sign flips the wing below its root.
        var (up, lift) = MathF.SinCos((seconds * flapsPerSecond + beat) * MathF.Tau);
        Wings(0.2f + 0.9f * up, 12 * lift);
        // The body sinks while the wings rise, and stretches with each beat.
        Pose(pitch, new(0, -5 * up), new(1 + 0.03f * lift, 1 - 0.03f * lift));
    }

    /// <summary>Squeezed flat by the blow, and then round again.</summary>
    private void Startle()
    {
        // A swing that dies away. It starts at 1, which makes the body 1.45 wide and 0.6 high, and
        // after half a second about 3% of it is left.
        var blow = MathF.Exp(-7 * seconds) * MathF.Cos(seconds * 32);
        Wings(1.1f, 30 + 20 * blow);
        Pose(-16 + 10 * blow, new(0, 8 * blow), new(1 + 0.45f * blow, 1 - 0.4f * blow));
    }

    private void Tumble()
    {
        // The height of the body swings between 0.35 and 1, which looks like a roll about its long
        // axis. The absolute value gives two peaks per turn.
        var turn = MathF.Cos(seconds * SpinsPerSecond * MathF.Tau);
        Wings(1.15f, -70);
        Pose(-82, default, new(1.05f, 0.35f + 0.65f * MathF.Abs(turn)));
        // 900 degrees a second are 2.5 turns, the same as SpinsPerSecond; change one and the arrow
        // no longer turns in step with the body. This overwrites the angle from PlayAnimation.
        arrow.LocalEuler = new Vector3(0, seconds * 900 % 360, 0);
    }

    private void Dangle()
    {
        // A negative height turns the wings over, so that they hang from the duck that is held up.
        Wings(-0.8f, 10);
        Pose(66 + 7 * MathF.Sin(seconds * 9), default, Vector2.One);
    }

    /// <summary>
    /// Heights near zero are pushed out to 0.14 with their sign kept: 0.05 becomes 0.14 and -0.05
    /// becomes -0.14. The far wing is a little flatter and 14 degrees behind, so that it shows next
    /// to the near one.
    /// </summary>
    private void Wings(float height, float degrees)
    {
        // Seen from its edge a wing of paper would be a row of dots.
        height = MathF.CopySign(MathF.Max(MathF.Abs(height), ThinnestWing), height);
        nearWing.LocalScale = new Vector3(1, height, 1);
        farWing.LocalScale = new Vector3(1, height * 0.9f, 1);
        nearWing.LocalEuler = new Vector3(0, 0, degrees);
        farWing.LocalEuler = new Vector3(0, 0, degrees - 14);
    }

    /// <summary>
    /// Wings are children of the body, so this tilt and stretch come on top of their own. All three
    /// values are absolute; a movement has to give each of them in every frame.
    /// </summary>
    private void Pose(float pitchDegrees, Vector2 at, Vector2 size)
    {
        body.LocalPosition = new Vector3(at, 0);
        body.LocalEuler = new Vector3(0, 0, pitchDegrees);
        body.LocalScale = new Vector3(size, 1);
    }
}
