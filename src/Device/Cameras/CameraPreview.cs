/*
 * Shows the camera's picture and lays marks over it for the display's corners, the outlines of the
 * last search and the players' lights. Compose builds all parts once, mostly hidden, and OnFrame
 * then refreshes them from InfraredCameraHelper and ScreenLocate. Marks are placed by shares of
 * the picture from 0 to 1, whereas outlines take points from -1 to 1. Corners and outlines are
 * compared with what was shown last and rebuilt only after a change; the lights are placed anew in
 * each frame.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;
using LuInfraredLocate.Vek;
using Vek;
using PixelVector = Lu.Geometry2D.Float.Vector;

namespace Fletchwise.Device.Cameras;

/// <summary>What the camera sees: its newest picture, the display's outline in it, and a mark where each player aims.</summary>
public sealed class CameraPreview : Element
{
    private const float CornerUnits = 16, LightUnits = 44;

    private static readonly Vector2 Middle = new(0.5f);
    private static readonly Color[] FoundColors = [Theme.Night.Blue, Theme.Night.Orange, Theme.Night.Green];

    private readonly RawImage picture = new();
    private readonly RectTransform frame = RectTransform.Standing(Alignment.MiddleCenter, 0, 0);
    private readonly RectTransform marks = RectTransform.Filling();
    private readonly MaintainAspectRatio shape = new();
    private readonly LineGenerator outline = new() { Loop = true, LineThickness = 4, IsHitTarget = false };
    private readonly LineGenerator[] found = new LineGenerator[3]; // by hand, with the player's help and without
    private readonly RectTransform[] corners = new RectTransform[4];
    private readonly RectTransform[] lights = new RectTransform[2];
    private readonly Vector2[] round = new Vector2[4]; // the display's corners, as the outline counts them
    private readonly QuadrilateralInCamera?[] shownFound = new QuadrilateralInCamera?[3];
    private readonly PixelVector?[] foundSizes = new PixelVector?[3]; // the same object changes with the size of the pictures
    /// <summary>
    /// Compared by reference: a new corner list is noticed, but a change inside the same list is
    /// not.
    /// </summary>
    private List<Vector2>? shownCorners;
    /// <summary>
    /// The frame's size when the corners were last placed; another size moves them even if the list
    /// is the same.
    /// </summary>
    private Vector2 size;

    /// <summary>Also how the last search found the display, and how the player marked it.</summary>
    public bool ShowsFound { get; init; }

    /// <summary>Another picture in its place, as of a search; null: the camera's newest</summary>
    public Texture? Still { get; set; }

    private static InfraredCameraHelper Helper => InfraredCameraHelper.GetInstance();

    protected override void Compose(Surround surround)
    {
        GameObject.Add(new Box { Color = Color.Black, Radius = 14 });
        Add("Picture", frame, picture, shape, new LayoutElement { IsIgnored = true });
        outline.Color = Theme.Gold;
        Hang(frame, "Marks", marks);
        // These start disabled, and only ShowFound enables them, so they stay hidden unless
        // ShowsFound is set.
        for (var i = 0; i < found.Length; i++)
        {
            found[i] = new LineGenerator
            {
                Color = FoundColors[i], Loop = true, LineThickness = 8, IsHitTarget = false, Enabled = false,
            };
            Hang(marks, $"Found{i}", RectTransform.Filling(), found[i]);
        }

        Hang(marks, "Outline", RectTransform.Filling(), outline);
        for (var i = 0; i < corners.Length; i++)
            corners[i] = Mark($"Corner{i}", CornerUnits, new Box { Color = Theme.Gold, Radius = CornerUnits / 2 });
        for (var i = 0; i < lights.Length; i++)
        {
            lights[i] = Mark($"Light{i}", LightUnits);
            new Symbol { Icon = Icons.Crosshair, Size = LightUnits, Tone = i == 0 ? Tone.Blue : Tone.Orange }
                .Raise(lights[i], surround with { Flow = null });
        }
    }

    protected override void OnFrame()
    {
        picture.Texture = Still ?? Helper.GetCameraTexture();
        // Without a texture the image is switched off, which leaves the black box behind it to be
        // seen.
        picture.Enabled = picture.Texture is not null;
        // Comes before the marks are placed, because their positions are worked out from
        // frame.Size.
        shape.AdjustSize();
        // Pictures of a search show more of the room.
        if (marks.GameObject.IsSwitchedOn != Still is null) marks.GameObject.IsSwitchedOn = Still is null;
        ShowCorners();
        if (ShowsFound) ShowFound();
        ShowLights();
    }

    private RectTransform Mark(string name, float units, params Component[] components)
    {
        var place = RectTransform.Standing(Alignment.MiddleCenter, units, units);
        // Hidden until Put gets a place for it.
        Hang(marks, name, place, components).IsSwitchedOn = false;
        return place;
    }

    private void ShowCorners()
    {
        var list = ScreenLocate.quadVectorList;
        if (list == shownCorners && size == frame.Size) return;
        (shownCorners, size) = (list, frame.Size);
        // Any count but four, such as the empty list of a display that was not found, hides all
        // corner marks and the outline.
        for (var i = 0; i < corners.Length; i++) Put(corners[i], list.Count == corners.Length ? list[i] : null);
        outline.Enabled = list.Count == corners.Length;
        // The last two corners change places so that the line runs round the display; in the
        // list's order its sides would cross.
        if (list is not [var a, var b, var c, var d]) return;
        (round[0], round[1], round[2], round[3]) = (a, b, d, c);
        // Moves shares to the outline's range about the middle: 0 becomes -1, 0.5 becomes 0 and
        // 0.75 becomes 0.5.
        for (var i = 0; i < round.Length; i++) round[i] = 2 * (round[i] - Middle);
        outline.Points = round;
    }

    private void ShowFound()
    {
        for (var i = 0; i < found.Length; i++)
        {
            // The index doubles as the search's tag, so the order of found must match that enum.
            var quad = Helper.getScreenLocate()?.LastQuadState((ScreenLocate.ScreenIdentificationTag)i);
            if (quad == shownFound[i] && quad?.CameraSize == foundSizes[i]) continue;
            (shownFound[i], foundSizes[i]) = (quad, quad?.CameraSize);
            found[i].Enabled = quad is not null;
            // Quads are in pixels of the camera's picture, so its size goes along: x = 480 of 640
            // becomes 0.5.
            if (quad is not null) found[i].Points = [.. InfraredDemo.ConvertQuadToPoints(quad, quad.CameraSize.EngineVector())];
        }
    }

    private void ShowLights()
    {
        var camera = Helper.getScreenLocate();
        // Null without a camera view or a visible light, which hides both marks; otherwise the
        // buffer must have an entry for each mark.
        var spots = camera?.SeesLight == true ? camera.infraredSpotBuffer : null;
        for (var i = 0; i < lights.Length; i++)
            // Where he means to aim: his light may lie beside it.
            Put(lights[i], spots?[i].CameraLocation is { } pixel
                ? camera!.GetOffsetCameraLocation(pixel) / camera.getUVCCameraInfoSize
                : null);
    }

    /// <param name="share">of the picture, from its lower left; null: it is not seen</param>
    private void Put(RectTransform mark, Vector2? share)
    {
        mark.GameObject.IsSwitchedOn = share is not null;
        // A share is a pixel of a picture sized 1 by 1. Marks are anchored at the frame's middle,
        // so 0.75 across a frame 400 wide lies 100 to the right.
        if (share is { } place)
            mark.AnchoredPosition = place.pixelToLocalPosition_AnchorCenter(Vector2.One, frame.Size);
    }
}
