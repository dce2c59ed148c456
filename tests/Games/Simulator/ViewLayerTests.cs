/*
 * Checks how UIManager stacks screens, in which order it calls their hooks, and how a covered
 * screen catches up. Each test calls Begin first, which registers a factory per config on a new
 * Stage, then builds and starts the manager. The screens made that way are Probes, which write the
 * name of a called hook into Heard, so a test compares that list with the expected order. The
 * manager is reached through a static GetInstance, so Begin has to run before it is asked for.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Simulator.Kit;
using Fletchwise.Ui.Elements;

namespace Fletchwise.Games.Tests.Simulator;

public sealed class ViewLayerTests
{
    /// <summary>
    /// The order for a screen without alwaysUpdate. InitUIObjects stands first so that a cached
    /// screen, shown again, can be compared with the rest by [1..].
    /// </summary>
    private static readonly string[] openingHooks =
        ["InitUIObjects", "UpdateArguments 1", "OnPush", "OnShowCallBack", "UpdateViewCallBack"];

    [Fact]
    public void EachScreenThatComesLiesOverTheOthers()
    {
        using var stage = Begin(new() { viewName = "A" }, new() { viewName = "B" }, new() { viewName = "C" });
        var screens = UIManager.GetInstance();

        // A shown screen goes 100 above the highest one in sight: with B at 200, A moves from 100
        // to 300. Once A is hidden, B is the highest again and C gets 300.
        var a = screens.ShowUIView("A")!;
        Assert.Equal(100, a.ViewSortOrder);
        Assert.Equal(200, screens.ShowUIView("B")!.ViewSortOrder);
        Assert.Same(a, screens.ShowUIView("A"));
        Assert.Equal(300, a.ViewSortOrder);
        screens.HideUIView(a);
        Assert.Equal(300, screens.ShowUIView("C")!.ViewSortOrder);
        screens.HideAllUIView();
        Assert.Equal(100, screens.ShowUIView("C")!.ViewSortOrder);
        Assert.Null(screens.ShowUIView("nobody's"));
    }

    [Fact]
    public void AScreenIsToldInThisOrder()
    {
        using var stage = Begin(
            new() { viewName = "A", cacheScheme = UIViewCacheScheme.Cache }, new() { viewName = "B", alwaysUpdate = true });
        var screens = UIManager.GetInstance();
        var a = (Probe)screens.ShowUIView("A", 1)!;
        var b = (Probe)screens.ShowUIView("B", 1)!;

        Assert.Equal(openingHooks, a.Heard);
        // With alwaysUpdate, UpdateViewCallBack comes before OnPush instead of last.
        Assert.Equal(["InitUIObjects", "UpdateArguments 1", "UpdateViewCallBack", "OnPush", "OnShowCallBack"], b.Heard);

        a.Heard.Clear();
        screens.HideUIView(a);
        // The template makes a new Probe on each call, so getting the same object back proves that
        // A came from the cache.
        Assert.Same(a, screens.ShowUIView("A", 1));
        Assert.Equal(["OnHideCallBack", .. openingHooks[1..]], a.Heard);
    }

    [Fact]
    public void WhatIsCoveredLearnsTheNewsWhenItIsSeenAgain()
    {
        using var stage = Begin(
            new() { viewName = "Low", viewLayer = UIViewLayer.Base }, new() { viewName = "Live", alwaysUpdate = true },
            new() { viewName = "Cover", viewLayer = UIViewLayer.Popup, coverScreen = true },
            new() { viewName = "Cursor", viewLayer = UIViewLayer.Top });
        var screens = UIManager.GetInstance();
        var (low, live, cursor) = ((Probe)screens.ShowUIView("Low")!, screens.ShowUIView("Live")!, screens.ShowUIView("Cursor")!);
        var cover = screens.ShowUIView("Cover");
        Assert.Equal(
            (UIViewState.Nonvisible, UIViewState.Visible, UIViewState.Visible),
            (low.ViewState, live.ViewState, cursor.ViewState));

        low.Heard.Clear();
        // Arguments reach a covered screen at once, but its view is not updated until the cover
        // goes.
        low.SetArguments([2]);
        Assert.Equal(["UpdateArguments 2"], low.Heard);
        screens.HideUIView(cover);
        Assert.Equal(["UpdateArguments 2", "OnShowCallBack", "UpdateViewCallBack"], low.Heard);
    }

    private static Stage Begin(params SOUIViewConfig[] configs)
    {
        var stage = new Stage();
        foreach (var config in configs)
            stage.Templates.Add(config.assetName, () => BaseUIView.Make(new Probe { uiViewConfig = config }));
        UIManager.Build(configs);
        UIManager.GetInstance().InitManager();
        return stage;
    }

    private sealed class Probe : BaseUIView
    {
        public List<string> Heard { get; } = [];

        protected override Element Build() => new Area();

        protected override void InitUIObjects() => Heard.Add("InitUIObjects");

        protected override void OnPush()
        {
            // Noted before the base runs, so that a hook called from there would be listed after
            // OnPush.
            Heard.Add("OnPush");
            base.OnPush();
        }

        protected override void OnShowCallBack() => Heard.Add("OnShowCallBack");

        protected override void OnHideCallBack() => Heard.Add("OnHideCallBack");

        protected override void UpdateArguments(object?[] args) => Heard.Add("UpdateArguments " + string.Concat(args));

        protected override void UpdateViewCallBack() => Heard.Add("UpdateViewCallBack");
    }
}
