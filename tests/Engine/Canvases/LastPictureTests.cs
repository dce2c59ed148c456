/*
 * Checks that LastPicture finds a change exactly when something visible has altered, and names no
 * more than the area concerned. Show builds canvases on a stage; the local helpers then advance a
 * frame, paint and ask FindChange, in that order. Asking also makes the present picture the one to
 * compare with next, so a single change is reported once and Bounds.Empty follows.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Canvases;

public sealed class LastPictureTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ItStaysUntilThereIsSomethingElseToSee()
    {
        Texture photo = new(2, 2), stain = new(2, 2);
        var material = new Material("Canvas");
        material.Set("_Stain", stain);
        var image = new RawImage { Texture = photo, Material = material };
        Canvas behind = new(), before = new() { SortOrder = 1 };
        Show(behind, image);
        Show(before, new Box());
        var eye = new GameObject("Eye") { IsSwitchedOn = false, With = [new Camera()] };
        var last = new LastPicture(stage);
        // The first look has nothing to compare with, so it counts as a change.
        Assert.False(IsRight());

        // These run in order on the same objects and are not undone, so a new one must still alter
        // something visible after those before it.
        Action[] changes =
        [
            () => image.Transform.Position += Vector3.UnitX,
            () => image.Color = Color.Black,
            () => photo.Changed(),
            () => image.Material?.Set("_Strength", 0.5f),
            () => stain.Changed(),
            () => image.Material?.Set("_Stain", photo),
            () => (image.Material ?? material).Shader = Shader.Find("Sprites/Default"),
            () => behind.SortOrder = 2,
            () => before.GameObject.IsSwitchedOn = false,
            () => stage.Screen.Resize(1000, 700),
            () => eye.IsSwitchedOn = true,
        ];
        for (var i = 0; i < changes.Length; i++)
        {
            // The look before each change proves that the previous one has settled and isn't
            // reported twice.
            Assert.True(IsRight(), $"before change {i}");
            changes[i]();
            Assert.False(IsRight(), $"after change {i}");
        }

        // With a camera on, the picture counts as changed even if nothing was touched. After the
        // camera goes, one more look differs before it is still.
        Assert.False(IsRight(), "a world lives");
        eye.Destroy();
        Assert.False(IsRight(), "the world is gone");
        Assert.True(IsRight());

        bool IsRight()
        {
            stage.Advance(1f / 60);
            stage.Canvases.Paint();
            return last.FindChange() == Bounds.Empty;
        }
    }

    [Fact]
    public void OnlyWhereSomethingMovedOrLeftIsItDrawnAnew()
    {
        Box still = new(), moving = new();
        Show(new Canvas(), still, moving);
        still.Rect.Resize(new Vector2(400));
        moving.Rect.Resize(new Vector2(20));
        var last = new LastPicture(stage);
        // Sets the starting picture; its result is of no interest.
        FindChange();
        var place = moving.Transform.Position;
        moving.Transform.Position += new Vector3(50, 0, 0);
        // The box is 20 wide, so it reaches 10 to each side. Moved by 50, the old and new places
        // together span -10 to 60.
        Assert.Equal(new Bounds(place - new Vector3(10, 10, 0), place + new Vector3(60, 10, 0)), FindChange());
        moving.Enabled = false;
        // Once hidden, only the place it left counts: 50 - 10 to 50 + 10. The large still box must
        // not widen either area.
        Assert.Equal(new Bounds(place + new Vector3(40, -10, 0), place + new Vector3(60, 10, 0)), FindChange());

        Bounds FindChange()
        {
            stage.Advance(1f / 60);
            stage.Canvases.Paint();
            return last.FindChange();
        }
    }

    private static void Show(Canvas canvas, params Graphic[] graphics) => _ = new GameObject("Canvas", new RectTransform())
    {
        With = [canvas],
        Children = [.. graphics.Select(static graphic => new GameObject("Graphic", new RectTransform()) { With = [graphic] })],
    };
}
