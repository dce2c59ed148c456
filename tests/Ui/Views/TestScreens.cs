/*
 * Supplies the view manager and the three screens that the view tests share. Each screen writes
 * the calls it receives into Heard, in order, so a test can compare the whole course of its life;
 * AddTo has to register the templates before a screen is shown.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Views;

namespace Fletchwise.Ui.Tests.Views;

internal sealed class TestManager : ViewManager<TestManager>
{
    protected override void OnInited() { }
}

/// <summary>Notes what the manager calls.</summary>
internal abstract class TestScreen : ViewBase
{
    public List<string> Heard { get; } = [];

    /// <summary>null: it only listens</summary>
    public Action? WhenNotified { get; set; }

    public override void OnInitView() => Heard.Add("init");

    /// <summary>
    /// Trimmed so that a call without arguments reads "show".
    /// </summary>
    public override void OnShowView(object[] args) => Heard.Add($"show {string.Join(',', args)}".Trim());

    /// <summary>
    /// Tells apart whether the object was still active when the call came.
    /// </summary>
    public override void OnHideView(object[] args) => Heard.Add(GameObject.IsActive ? "hide while active" : "hide");

    public override void OnNotifyView(string eventName, object[] args)
    {
        // Noted first, so the line is there even if the action destroys screens.
        Heard.Add(eventName);
        WhenNotified?.Invoke();
    }

    protected override Element Build() => new Title { Text = "Hello", Name = "Greeting" };
}

internal sealed class LowScreen : TestScreen;

internal sealed class MiddleScreen : TestScreen;

internal sealed class TopScreen : TestScreen;

internal static class TestScreens
{
    public static void AddTo(Stage stage)
    {
        ViewTemplates.Add<LowScreen>(stage.Templates, "Prefabs/Views/LowScreen");
        ViewTemplates.Add<MiddleScreen>(stage.Templates, "Prefabs/Views/MiddleScreen");
        ViewTemplates.Add<TopScreen>(stage.Templates, "Prefabs/Views/TopScreen");
    }
}
