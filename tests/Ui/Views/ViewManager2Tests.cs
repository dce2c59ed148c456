/*
 * Checks the manager that shows screens by path, on top of the typed manager it is given. The
 * constructor keeps an order: templates first, then the manager to use, then a first screen that
 * brings layer "0" into being, and last a template under the path the tests show.
 */
using System.Numerics;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Tests.Views;

public sealed class ViewManager2Tests : IDisposable
{
    private readonly Stage stage = new();

    public ViewManager2Tests()
    {
        TestScreens.AddTo(stage);
        ViewManager2.Use<TestManager>();
        TestManager.Instance.ShowView<LowScreen>();
        ViewTemplates.Add<MiddleScreen>(stage.Templates, "Arclume/Prefabs/Views/Home/SettingsView");
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void APathHasOneLiveScreenAndNoneAfterItsScene()
    {
        ViewManager2.ShowView(ViewManager2.Path_SettingsView);
        var second = ViewManager2.getObjectAndShowView(ViewManager2.Path_SettingsView);
        stage.Step(0);
        // Showing the path again replaces the first screen; the step lets its removal take effect
        // before the count.
        Assert.Same(second, Assert.Single(stage.FindAll<MiddleScreen>()).GameObject);
        Assert.Equal("0", second.Transform.Parent?.GameObject.Name);

        // Hiding from within the unloading must cope with screens whose scene is just ending.
        stage.Scenes.Unloaded += _ => ViewManager2.HideAllView();
        stage.Scenes.Add("Next", () => { });
        stage.Scenes.Load("Next");
        stage.Step(0);
        stage.Step(0);
        Assert.Empty(stage.FindAll<MiddleScreen>());
        Assert.Empty(ViewManager2._ViewCacheInfos);
    }

    [Fact]
    public void AForgottenScreenStays()
    {
        var view = ViewManager2.getObjectAndShowView(ViewManager2.Path_SettingsView);
        ViewManager2.RemoveView(ViewManager2.Path_SettingsView);
        // The path is no longer known, so hiding it does not reach the screen.
        ViewManager2.HideView(ViewManager2.Path_SettingsView);
        stage.Step(0);
        Assert.False(view.IsDestroyed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AScreenWithAScalerOfItsOwnFillsItsLayer(bool isNested)
    {
        stage.Templates.Add("Arclume/Prefabs/Views/Home/RankingView", () =>
        {
            // Size 10 and scale 3 are both wrong for a layer, so the checks pass only if the
            // manager corrects them.
            var canvas = new GameObject("Canvas", new RectTransform { SizeDelta = new(10) })
            {
                With = [new Canvas(), new CanvasScaler()], Scaled = new Vector3(3),
            };
            return isNested ? new GameObject("View", new RectTransform()) { Children = [canvas] } : canvas;
        });

        var view = ViewManager2.getObjectAndShowView(ViewManager2.Path_RankingView);
        stage.Step(0);

        // The canvas is either the view itself or its child, and both must be stretched over the
        // layer.
        var rect = (isNested ? view.NeedChild("Canvas") : view).Need<RectTransform>();
        Assert.Null(rect.GameObject.Get<CanvasScaler>());
        Assert.Equal(Vector3.One, rect.LocalScale);
        Assert.Equal(new Vector2(1280, 720), rect.Size);
    }
}
