/*
 * Checks what a canvas hands over for drawing: when its picture is renewed, how it is cut, batched
 * and stretched, and what copies of its objects share. Tests put components on the shared canvas
 * through Add and then call Paint, which steps the stage by a frame and returns the canvas's
 * picture with its version, points and batches. Because time passes with each Paint, the number of
 * calls matters where the tests deal with ageing or waiting. TwoSheets and Counting are small
 * components that provoke cases of textures and meshes.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Canvases;

public sealed class PictureTests : IDisposable
{
    private const float Frame = 1f / 60;

    private readonly Stage stage = new();
    /// <summary>
    /// Field initialisers run in the order of the text, so the stage stands before this canvas is
    /// made. Keep it below the stage.
    /// </summary>
    private readonly GameObject canvas = new("Canvas", new RectTransform()) { With = [new Canvas()] };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APictureIsMadeAnewOnlyForAReason()
    {
        var group = new CanvasGroup();
        var box = Add("Box", 100, 100, group, new Box());
        var version = Paint().Version;
        Assert.Equal(version, Paint().Version);

        // The order counts: the box has to be disabled before enabling it is a change, and
        // destroyed last because the other steps still use it.
        Action[] reasons =
        [
            () => box.Transform.Position += Vector3.UnitX,
            () => box.Need<Box>().Color = Color.Black,
            () => group.Alpha = 0.5f,
            () => stage.Screen.Resize(1000, 700),
            () => box.Need<Box>().Enabled = false,
            () => box.Need<Box>().Enabled = true,
            () => box.Destroy(),
        ];
        foreach (var reason in reasons)
        {
            reason();
            Assert.NotEqual(version, Paint().Version);
            // The version is read afresh after each reason, so that the next one has to change it
            // by itself.
            version = Paint().Version;
        }

        Assert.Equal(0, Paint().Points.Length);
    }

    [Theory]
    [InlineData("0 0 100 50", 0.25f)]
    [InlineData("70 0 20 50", 0.4f)]
    [InlineData("90 0 10 50", 0.5f)]
    [InlineData("20 0 70 50", 0.3f)] // wider than its place
    public void ANarrowPlaceShowsWhatMustBeSeen(string subject, float left)
    {
        var drawing = new VectorSprite($"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 50" data-subject="{subject}"><rect width="100" height="50"/></svg>
            """);
        // At full height the drawing is 100 wide and the place shows 50 of it, so X / -100 is the
        // share hidden on the left. Centred, that is 0.25. A subject from 70 to 90 pushes the view
        // to 40 to 90, hence 0.4. One from 20 to 90 does not fit, so the view is centred on its
        // middle: 55 - 25 = 30.
        Assert.Equal(left, Image.Covering(new Rect(0, 0, 50, 50), drawing).X / -100, 0.001f);
    }

    [Fact]
    public void APartMovesAsItsDrawingSaysAndRestsInBetween()
    {
        var drawing = new VectorSprite("""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 50"><rect width="100" height="50"/>
            <g opacity="0"><animateTransform type="translate" values="0 0;0 0;10 -20;10 -20" keyTimes="0;0.5;0.75;1" dur="4s"/>
            <animateTransform type="rotate" values="0 25 35;0 25 35;90 25 35;90 25 35" keyTimes="0;0.5;0.75;1" dur="4s"/>
            <rect x="20" y="30" width="10" height="10"/></g></svg>
            """);
        var moving = Add("Drawing", 100, 100, new MovingImage(drawing.Moving!)).Need<MovingImage>();
        // From the middle of the drawing, which is twice its size here, with a rim of two units.
        (float Seconds, Vector2 Corner)[] moments =
        [
            (1, new(-64, -34)), (3, new(-44, 34)), (3.9f, new(-44, 34)), (5, new(-64, -34)),
        ];
        foreach (var (seconds, corner) in moments)
        {
            moving.Seconds = seconds;
            var seen = moving.Mesh.Vertices[0].Position;
            Assert.True(Vector2.Distance(corner, new(seen.X, seen.Y)) < 0.01f, $"{seen} after {seconds} s");
        }

        var version = Paint().Version;
        // 5.9 s is 1.9 s into the round, still within the rest of the first two seconds, so the
        // new time gives no reason for a new picture.
        moving.Seconds = 5.9f;
        Assert.Equal(version, Paint().Version);
    }

    [Fact]
    public void WhatLiesBeyondAWindowIsCutOff()
    {
        var window = Add("Window", 100, 100, new Clip());
        var box = Add("Box", 130, 100, new Box());
        box.Transform.SetParent(window.Transform);

        // The window spans 50 to 150 and the box 80 to 180 across, so 80 to 150 is left. The box
        // kept its place when it changed parents.
        var (min, max) = Extent(Paint());
        Assert.True(Vector2.Distance(new(80, 50), min) < 0.01f, $"{min}");
        Assert.True(Vector2.Distance(new(150, 150), max) < 0.01f, $"{max}");

        box.Transform.Position = new(300, 100, 0);
        Assert.Equal(0, Paint().Points.Length);

        box.Transform.Position = new(100, 100, 0);
        window.Need<RectTransform>().Resize(new(0, 50));
        (min, max) = Extent(Paint());
        Assert.True(max.X - min.X < 0.01f, "a closed window shows nothing");
    }

    [Fact]
    public void LettersAndPlainColourAreDrawnInOneGo()
    {
        Add("Box", 100, 100, new Box { Radius = 10 });
        Add("Text", 100, 100, new Text { Content = "Play 再来" });
        Add("Image", 100, 100, new Image());
        Assert.Single(Paint().Batches);

        Add("Own", 100, 100, new RawImage { Texture = new Texture(2, 2) });
        Add("Above", 100, 100, new Image());
        // The image above cannot join the first batch, as it has to be drawn after the one with
        // its own texture: plain, own, plain.
        Assert.Equal(3, Paint().Batches.Count);
    }

    [Fact]
    public void ACopyHasAMaterialOfItsOwn()
    {
        var original = Add("Frame", 100, 100, new Image
        {
            Material = new Material(new Shader("Frame", "", "uniform float _Width = 1.0;")),
        });
        var copy = original.Copy(canvas.Transform).Need<Image>();
        // Both are set after copying. With a shared material, the later 7 would show up in the
        // original too.
        original.Need<Image>().Material?.Set("_Width", 5);
        copy.Material?.Set("_Width", 7);

        Assert.Equal((5f, 7f), (original.Need<Image>().Material?.GetNumber("_Width"), copy.Material?.GetNumber("_Width")));
    }

    [Fact]
    public void ACopiedButtonKeepsItsLookAndLosesItsListeners()
    {
        var clicks = 0;
        var original = Add("Row", 100, 100, new Box { Radius = 7 }, new Button { OnClick = () => clicks++ });
        original.Need<RectTransform>().Pivot = new(0, 1);
        var copy = original.Copy(canvas.Transform);
        copy.Need<Button>().Invoke();

        Assert.Equal((0, 7f, new Vector2(0, 1)), (clicks, copy.Need<Box>().Radius, copy.Need<RectTransform>().Pivot));
        Assert.Equal(original.Need<RectTransform>().AnchoredPosition, copy.Need<RectTransform>().AnchoredPosition);
    }

    [Fact]
    public void AMeshEffectSeesEveryQuadAsTwoTriangles()
    {
        var effect = new Counting();
        var text = Add("Text", 100, 100, effect, new Text { Content = "a b" }).Need<Text>();
        // Three characters make three quads. As triangles they take 3 * 6 = 18 vertices, and
        // without the effect 3 * 4 = 12. The sixth vertex closes the second triangle where the
        // first began.
        Assert.Equal(18, effect.In(text));
        Assert.Equal(text.Mesh.Vertices[0].Position, text.Mesh.Vertices[5].Position);

        effect.Enabled = false;
        Assert.Equal(12, text.Mesh.VertexCount);
    }

    [Fact]
    public void ARimIsCutFromTheSheetsOfItsLetters()
    {
        var letters = new TwoSheets();
        Add("Letters", 100, 100, letters, new Outline());
        var points = Paint().Batches.ToLookup(static batch => batch.Texture, static batch => batch.Count);
        // The two sheets carry one equal quad each, so each must get half of all vertices, outline
        // included. A sheet may occur in several batches, hence the sum.
        Assert.All(letters.Sheets, sheet => Assert.Equal(letters.Mesh.VertexCount / 2, points[sheet].Sum()));
    }

    private static (Vector2 Min, Vector2 Max) Extent(CanvasPicture picture)
    {
        var bounds = Bounds.Empty;
        foreach (var point in picture.Points) bounds = bounds.With(point.Position);
        return (new(bounds.Min.X, bounds.Min.Y), new(bounds.Max.X, bounds.Max.Y));
    }

    [Fact]
    public void OldSizesOfPicturesAreForgottenButNeverThoseInUse()
    {
        var image = Picture();
        for (var size = 3001; size < 3005; size++)
        {
            image.Rect.Resize(new Vector2(size));
            Paint();
        }

        Assert.Equal(1, stage.Canvases.Atlas.Generation);

        Picture().Rect.Resize(new Vector2(4000));
        Picture().Rect.Resize(new Vector2(4000));
        // Several frames are painted so that a renewal repeated for pictures still in use would
        // push the number beyond 2.
        for (var frames = 0; frames < 5; frames++) Paint();
        Assert.Equal(2, stage.Canvases.Atlas.Generation);

        // Those of another window go with the scene.
        stage.Scenes.Add("Next", () => { });
        for (var window = 0; window < 2; window++)
        {
            // The second round sets the same size again, so the number has to stay at 3.
            stage.Screen.Resize(1000, 700);
            stage.Scenes.Load("Next");
            stage.Step(Frame);
            Assert.Equal(3, stage.Canvases.Atlas.Generation);
        }

        Image Picture() => Add("Picture", 0, 0, Drawing()).Need<Image>();
    }

    [Fact]
    public void WhileAWindowIsDraggedWhatWasDrawnIsStretched()
    {
        var image = Add("Picture", 0, 0, Drawing()).Need<Image>();
        image.Rect.Resize(new Vector2(500));
        var drawn = Paint().Batches[0].Texture;
        // These 99 frames last 1.65 s, longer than the half second waited below, so the wait has
        // to begin anew with each change of size.
        for (var width = 501; width < 600; width++)
        {
            stage.Screen.Resize(width, 700);
            image.Rect.Resize(new Vector2(width));
            Assert.Same(drawn, Paint().Batches[0].Texture);
        }

        stage.Advance(0.5f);
        // The tuple is evaluated from left to right: the old texture is already outdated before
        // the last Paint fetches one of 599, the final width of the loop.
        Assert.Equal((true, 599), (drawn?.IsOutdated, Paint().Batches[0].Texture?.Width));
    }

    private static Image Drawing()
        => new() { Sprite = new VectorSprite("<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'/>") };

    private CanvasPicture Paint()
    {
        stage.Step(Frame);
        stage.Canvases.Paint();
        return canvas.Need<Canvas>().Picture;
    }

    private GameObject Add(string name, float x, float y, params Component[] components)
    {
        var item = new GameObject(name, new RectTransform()) { With = components };
        item.Transform.SetParent(canvas.Transform, keepWorldPose: false);
        item.Transform.Position = new Vector3(x, y, 0);
        return item;
    }

    private sealed class TwoSheets : Graphic
    {
        public Texture[] Sheets { get; } = [new(1, 1), new(1, 1)];

        protected override void Fill(CanvasMesh mesh)
        {
            foreach (var sheet in Sheets)
            {
                // The texture is set before its quad is added, so that each quad belongs to a
                // sheet of its own.
                mesh.Texture = sheet;
                mesh.AddQuad(new Rect(0, 0, 9, 9), default, default, default);
            }
        }
    }

    private sealed class Counting : MeshEffect
    {
        private readonly List<CanvasVertex> triangles = [];

        public int In(Graphic graphic) => graphic.Mesh.VertexCount;

        /// <summary>
        /// Reading triangles and writing them back leaves the shape alone but turns four vertices
        /// per quad into six.
        /// </summary>
        protected override void Modify(CanvasMesh mesh)
        {
            mesh.ReadTriangles(triangles);
            mesh.WriteTriangles(triangles);
        }
    }
}
