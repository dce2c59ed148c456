/*
 * Checks how pointer and key input reaches objects on a canvas: who is hit, who hears of it, in
 * which order and in which frame. Add places items with an image on the shared canvas, and input
 * queued on the stage is delivered by its steps. Listener writes each call to the list heard,
 * while NamesAt asks for the hits directly, without a step. Items are 100 by 100 and centred on
 * their point, and many of the numbers rest on that.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Input;

public sealed class PointerTests : IDisposable
{
    private const float Frame = 1f / 60;

    private readonly Stage stage = new();
    private readonly List<string> heard = [];
    /// <summary>
    /// It has to stay below the stage, as initialisers run in the order of the text and the stage
    /// must exist first.
    /// </summary>
    private readonly GameObject canvas = new("Canvas", new RectTransform()) { With = [new Canvas()] };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AButtonIsClickedWhileTheGameStandsStill()
    {
        stage.Clock.Hold(new GameObject());
        var button = Add("Button", 100, 100, new Button { OnClick = () => heard.Add("clicked") }).Need<Button>();

        Click(100, 100);
        Assert.Equal(["clicked"], heard);
        Assert.Same(button, stage.Pointers.Selected);

        // Nothing lies at this point, so the click clears the selection.
        Click(600, 600);
        Assert.Single(heard);
        Assert.Null(stage.Pointers.Selected);

        button.IsInteractable = false;
        Click(100, 100);
        Assert.Single(heard);
        // A button that is switched off still covers what lies behind it: it takes the pointer
        // without acting on it.
        Assert.True(stage.Pointers.IsOverCanvas());
    }

    [Fact]
    public void APressOfAKeyBelongsToWhoeverTakesItFirst()
    {
        stage.Input.Press(Key.Escape);
        stage.Step(Frame);
        // The elements are evaluated from left to right, and the order is the test: the press is
        // seen, taken once, refused to the next, and then no longer seen.
        Assert.Equal((true, true, false, false),
            (stage.Input.WasPressed(Key.Escape), stage.Input.Take(Key.Escape), stage.Input.Take(Key.Escape),
                stage.Input.WasPressed(Key.Escape)));
        // Letting go and pressing again between two steps counts as a new press, which can be
        // taken again.
        stage.Input.Release(Key.Escape);
        stage.Input.Press(Key.Escape);
        stage.Step(Frame);
        Assert.True(stage.Input.Take(Key.Escape));
    }

    [Fact]
    public void TheTopmostGraphicTakesThePressAndHandsItUpwards()
    {
        Add("Below", 100, 100, new Listener("below", heard));
        // Added later, it is drawn over the other and so takes the pointer first.
        var above = Add("Above", 100, 100, new Listener("above", heard));
        Add("Label", 0, 0).Transform.SetParent(above.Transform, keepWorldPose: false);

        Click(100, 100);
        Assert.Equal(["above enter", "above press", "above release", "above click"], heard);

        // The listeners hold this same list, so it is emptied rather than replaced.
        heard.Clear();
        above.Destroy();
        Click(100, 100);
        Assert.Equal(["below enter", "below press", "below release", "below click"], heard);
    }

    [Fact]
    public void ADragStaysWithWhomItBeganAndGivesNoClick()
    {
        Add("Handle", 100, 100, new Listener("handle", heard));
        stage.Input.Move(new(100, 100));
        stage.Input.Press();
        stage.Step(Frame);
        // The first move, of 6 pixels, brings no drag. 115 is still on the handle, whose edge is
        // at 150, and 700 is far outside.
        foreach (var x in new[] { 106, 115, 700 })
        {
            stage.Input.Move(new(x, 100));
            stage.Step(Frame);
        }

        stage.Input.Release();
        stage.Step(Frame);
        // The exit does not end the drag: the handle hears the last move, the release and the end
        // although the pointer has left it. No click follows.
        Assert.Equal(
            ["handle enter", "handle press", "handle begin drag", "handle drag", "handle exit", "handle drag",
                "handle release", "handle end drag"],
            heard);
    }

    [Fact]
    public void SortOrderGoesBeforeThePlaceInTheTree()
    {
        // The popup comes first in the tree, so by place alone the item named Screen would lie
        // above it. Its own sort order turns that round.
        var popup = new GameObject("Popup", RectTransform.Filling())
        {
            With = [new Canvas { OverridesOrder = true, SortOrder = 3 }],
        };
        popup.Transform.SetParent(canvas.Transform, keepWorldPose: false);
        Add("InPopup", 100, 100).Transform.SetParent(popup.Transform);
        Add("Screen", 100, 100);
        Assert.Equal(["InPopup", "Screen"], NamesAt(100, 100));

        // This takes the popup's items out of the hits but leaves them where they are.
        popup.Need<Canvas>().TakesHits = false;
        Assert.Equal(["Screen"], NamesAt(100, 100));
    }

    [Fact]
    public void WhatCannotBeSeenAtAPointIsNotHitThere()
    {
        var window = new GameObject("Window", new RectTransform { SizeDelta = new(50, 50) }) { With = [new Clip()] };
        window.Transform.SetParent(canvas.Transform);
        window.Transform.Position = new(100, 100, 0);
        var item = Add("Item", 100, 100);
        // The window spans 75 to 125 and the item 50 to 150, so 140 is on the item but outside the
        // window. It is hit there until the item becomes the window's child.
        Assert.Equal(["Item"], NamesAt(140, 100));

        item.Transform.SetParent(window.Transform);
        Assert.Equal(["Item"], NamesAt(110, 100));
        Assert.Empty(NamesAt(140, 100));

        // An item pushed this far in depth cannot be seen, so it must not be hit, though its x and
        // y still match.
        item.Transform.Position = new(100, 100, int.MaxValue);
        Assert.Empty(NamesAt(110, 100));

        item.Transform.Position = new(100, 100, 0);
        // Scaled to nothing, the item has no area left to hit, even at its centre.
        item.Transform.LocalScale = Vector3.Zero;
        Assert.Empty(NamesAt(100, 100));
    }

    [Fact]
    public void CodePressesWhatAShotHits()
    {
        Add("Button", 100, 100, new Listener("button", heard));
        var hits = new List<CanvasHit>();
        stage.Canvases.FindHits(new(100, 100), hits);

        var shot = new PointerEvent { Position = new(100, 100), Hit = hits[0] };
        // The hit object is first resolved to whoever receives a click, then the act is delivered
        // at once. No press or release is made up around it.
        stage.Pointers.Deliver(Pointers.ReceiverOf(hits[0].GameObject, PointerAct.Click), PointerAct.Click, shot);
        Assert.Equal(["button click"], heard);
    }

    [Fact]
    public void APressAndItsReleaseAreTwoFramesHoweverQuick()
    {
        stage.Input.Move(new(10, 20));
        stage.Input.Press();
        stage.Input.Release();
        // The key is pressed after the release, so it has to wait along with it: both appear in
        // the second frame, which keeps the order of input.
        stage.Input.Press(Key.Space);
        var phases = new List<string>();
        for (var i = 0; i < 4; i++)
        {
            stage.Step(Frame);
            phases.Add(stage.Input.Touches is [var touch]
                ? $"{touch.FingerId} {touch.Phase} {stage.Input.WasPressed(Key.Space)}" : "none");
        }

        Assert.Equal(["0 Began False", "0 Ended True", "none", "none"], phases);
        // The key was not released, so it is still held although its press counted for one frame.
        Assert.True(stage.Input.IsHeld(Key.Space));
    }

    private GameObject Add(string name, float x, float y, params Component[] components)
    {
        // The image comes along because a listener alone has no graphic that could be hit.
        var item = new GameObject(name, new RectTransform()) { With = [new Image(), .. components] };
        item.Transform.SetParent(canvas.Transform, keepWorldPose: false);
        item.Transform.Position = new Vector3(x, y, 0);
        return item;
    }

    private void Click(float x, float y)
    {
        stage.Input.Move(new(x, y));
        stage.Input.Press();
        stage.Input.Release();
        stage.Step(Frame);
        stage.Step(Frame);
    }

    private string[] NamesAt(float x, float y)
    {
        var hits = new List<CanvasHit>();
        stage.Canvases.FindHits(new(x, y), hits);
        // The hits come with the topmost first, and the tests compare that order.
        return [.. hits.Select(hit => hit.GameObject.Name)];
    }

    private sealed class Listener(string name, List<string> heard) : Component,
        IPointerEnter, IPointerExit, IPointerPress, IPointerRelease, IPointerClick, IBeginDrag, IDrag, IEndDrag
    {
        public void OnPointerEnter(PointerEvent pointer) => heard.Add($"{name} enter");
        public void OnPointerExit(PointerEvent pointer) => heard.Add($"{name} exit");
        public void OnPointerPress(PointerEvent pointer) => heard.Add($"{name} press");
        public void OnPointerRelease(PointerEvent pointer) => heard.Add($"{name} release");
        public void OnPointerClick(PointerEvent pointer) => heard.Add($"{name} click");
        public void OnBeginDrag(PointerEvent pointer) => heard.Add($"{name} begin drag");
        public void OnDrag(PointerEvent pointer) => heard.Add($"{name} drag");
        public void OnEndDrag(PointerEvent pointer) => heard.Add($"{name} end drag");
    }
}
