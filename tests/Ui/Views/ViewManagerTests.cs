/*
 * Checks the life of screens under the typed view manager: their layers, the calls they receive,
 * notification, and what outlives a scene. Every test registers the templates through the
 * constructor and takes the manager from its static instance. Destroyed objects are looked for
 * only after a step, when their removal has taken effect.
 */
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Ui.Tests.Views;

public sealed class ViewManagerTests : IDisposable
{
    private readonly Stage stage = new();

    public ViewManagerTests() => TestScreens.AddTo(stage);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void LayersLieInTheOrderOfTheirNumbers()
    {
        var manager = TestManager.Instance;
        manager.SetViewGroup<TopScreen>(5);
        manager.SetViewGroup<MiddleScreen>(2);
        manager.ShowView<LowScreen>();
        manager.ShowView<TopScreen>();
        manager.ShowView<MiddleScreen>();

        // Shown in the order 0, 5, 2, yet the layers are sorted by number.
        Assert.Equal(["0", "2", "5"], manager.Transform.Children.Select(layer => layer.GameObject.Name));
        Assert.NotNull(stage.Find("TestManager/2/MiddleScreen/Sheet/Greeting"));
        // Once the screen is shown in layer 5, another number is refused.
        Assert.Throws<ArgumentException>(() => manager.SetViewGroup<TopScreen>(1));
    }

    [Fact]
    public void AScreenIsInitialisedOnceAndShownAgainAndAgain()
    {
        var manager = TestManager.Instance;
        manager.HideView<LowScreen>();
        manager.ResumeView<LowScreen>();
        // Hiding or resuming a screen that was never shown creates neither the screen nor a layer.
        Assert.Empty(manager.Transform.Children);

        manager.ShowView<LowScreen>(1);
        manager.ShowView<LowScreen>(2);
        manager.HideView<LowScreen>();
        manager.HideView<LowScreen>();
        manager.ResumeView<LowScreen>(3);

        var screen = Find<LowScreen>();
        // Hiding twice is told twice, and resuming shows the same screen with new arguments and no
        // second "init".
        Assert.Equal(["init", "show 1", "show 2", "hide", "hide", "show 3"], screen.Heard);

        manager.DestroyView<LowScreen>();
        // Shown again before the old object is gone, which must yield a new screen and not the
        // dying one.
        manager.ShowView<LowScreen>();
        stage.Step(0);
        Assert.True(screen.viewDestroyed && screen.IsDestroyed);
        Assert.Equal(["init", "show"], Find<LowScreen>().Heard);
    }

    [Fact]
    public void AScreenMayDestroyOthersWhenItHearsNews()
    {
        var manager = TestManager.Instance;
        manager.ShowView<LowScreen>();
        manager.ShowView<MiddleScreen>();
        var middle = Find<MiddleScreen>();
        // Changes the set of screens while the manager is still going through it. The middle
        // screen is destroyed before its turn, so it must not hear the news.
        Find<LowScreen>().WhenNotified = () =>
        {
            manager.DestroyView<MiddleScreen>();
            manager.ShowView<TopScreen>();
        };

        manager.NotifyAllViews("news");

        Assert.Contains("news", Find<LowScreen>().Heard);
        Assert.DoesNotContain("news", middle.Heard);
    }

    [Fact]
    public void SparedScreensSurviveTheSceneAndTheManagerComesBackAfterItsEnd()
    {
        var manager = TestManager.Instance;
        manager.SetViewDontDestroy<MiddleScreen>(true);
        manager.ShowView<LowScreen>();
        manager.ShowView<MiddleScreen>();
        manager.DestroyAllViewsExcludeDontDestroy();
        stage.Scenes.Add("Next", () => { });
        stage.Scenes.Load("Next");
        stage.Step(0);

        Assert.Null(stage.Find<LowScreen>());
        Assert.NotNull(stage.Find<MiddleScreen>());

        manager.GameObject.Destroy();
        stage.Step(0);
        // Asked before Instance is read, since reading it creates a new manager.
        Assert.False(TestManager.HasInstance());
        Assert.NotSame(manager, TestManager.Instance);
        Assert.Empty(TestManager.Instance.Transform.Children);
    }

    private T Find<T>() where T : class
        => stage.Find<T>() ?? throw new InvalidOperationException($"There is no {typeof(T).Name}.");
}
