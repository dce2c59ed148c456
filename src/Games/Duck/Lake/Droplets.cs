/*
 * Throws small pictures through the air from a fixed ring of 60 pieces. The static methods
 * describe a kind of throw and pass it to Throw on the current instance, which sets up the next
 * pieces of the ring; OnFrame then moves, turns and fades them until their time is over. OnCreated
 * has to run before a throw shows anything, since without an instance the static calls do nothing.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace DuckHunter;

/// <summary>Feathers that come off and water that splashes. The pieces are made once and fly again and again.</summary>
public sealed class Droplets : Component
{
    private static readonly Slot<Droplets?> sole = new(static () => null);

    private const int Most = 60;

    private static readonly Color[] festive = ["#E5482E", "#FFC53A", "#2C9C97", "#5F82B8", "#F08CB0", "#FFF6DC"];

    private readonly Piece[] pieces = new Piece[Most];
    /// <summary>
    /// Index of the piece to be thrown next. It wraps round at the end of the ring, so a piece that
    /// still flies is taken over when its turn comes.
    /// </summary>
    private int next;

    /// <summary>null: no ducks are hunted</summary>
    public static Droplets? Instance { get => sole.Value; private set => sole.Value = value; }

    /// <param name="screen">in pixels from the lower left corner</param>
    public static void Splash(Vector2 screen) => Instance?.Throw("drop", screen, 18, new(0, 520), 170, -1100, 1.1f, Color.White);

    public static void Pluck(Vector2 screen, Color colour, int feathers)
        => Instance?.Throw("feather", screen, feathers, new(0, 60), 260, -150, 1.3f, colour);

    /// <summary>Feathers of all colours, from edge to edge: a level was passed.</summary>
    public static void Rejoice()
    {
        // Six colours with ten feathers each use up the whole ring, so whatever was still flying
        // is replaced. The first colour starts at 1/12 of the width, the last at 11/12.
        var screen = new Vector2(Stage.Current.Screen.Width, Stage.Current.Screen.Height);
        for (var i = 0; i < festive.Length; i++)
            Instance?.Throw("feather", screen * new Vector2((i + 0.5f) / festive.Length, 0.85f), Most / festive.Length,
                new(0, 60), 420, -420, 3, festive[i]);
    }

    protected override void OnCreated()
    {
        Instance = this;
        for (var i = 0; i < Most; i++)
        {
            var piece = Paper.Piece("feather", 34, 16);
            piece.IsSwitchedOn = false;
            piece.Transform.SetParent(Transform, keepWorldPose: false);
            pieces[i].Image = piece.Need<Image>();
        }
    }

    protected override void OnFrame()
    {
        var seconds = Clock.FrameSeconds;
        for (var i = 0; i < Most; i++)
        {
            // By reference, because Piece is a struct: changes to a copy would be lost.
            ref var piece = ref pieces[i];
            if (piece.Left <= 0) continue;
            piece.Left -= seconds;
            // The exponential makes the braking independent of the frame rate. With a fall of -150
            // and a drag of 2.2 a feather settles at about -68 units a second; water has no drag
            // and keeps gaining speed.
            piece.Speed = piece.Speed * MathF.Exp(-piece.Drag * seconds) + new Vector2(0, piece.Fall * seconds);
            var rect = piece.Image.Rect;
            rect.AnchoredPosition += piece.Speed * seconds;
            rect.LocalEuler += new Vector3(0, 0, piece.Spin * seconds);
            // Fades during the last third of a second: with 0.2 seconds left the opacity is 0.6.
            piece.Image.Shade = Color.White.WithAlpha(Math.Clamp(piece.Left * 3, 0, 1));
            if (piece.Left <= 0) piece.Image.GameObject.IsSwitchedOn = false;
        }
    }

    private void Throw(
        string picture, Vector2 screen, int count, Vector2 speed, float scatter, float fall, float seconds, Color colour)
    {
        var isWater = picture == "drop";
        for (; count > 0; count--)
        {
            ref var piece = ref pieces[next];
            next = (next + 1) % Most;
            piece.Image.Sprite = Paper.Drawing(picture);
            piece.Image.Color = colour;
            var rect = piece.Image.Rect;
            rect.SizeDelta = isWater ? new Vector2(13, 17) * Stage.Dice.Real(0.8f, 1.7f) : new(34, 16);
            rect.Position = new Vector3(screen, 0);
            rect.LocalEuler = new Vector3(0, 0, isWater ? 0 : Stage.Dice.Real(0, 360));
            // The scatter is added to both axes separately: a splash of 520 with a scatter of 170
            // rises at 350 to 690.
            piece.Speed = speed + new Vector2(Stage.Dice.Real(-scatter, scatter), Stage.Dice.Real(-scatter, scatter));
            (piece.Fall, piece.Drag, piece.Left) = (fall, isWater ? 0 : 2.2f, seconds * Stage.Dice.Real(0.7f, 1));
            piece.Spin = isWater ? 0 : Stage.Dice.Real(-260, 260);
            piece.Image.GameObject.IsSwitchedOn = true;
        }
    }

    /// <summary>
    /// Left above 0 means in flight. Image is kept for good, while the other fields are written
    /// anew by each throw.
    /// </summary>
    private struct Piece
    {
        public Image Image;
        public Vector2 Speed;
        public float Fall, Drag, Spin, Left;
    }
}
