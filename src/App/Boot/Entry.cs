using System.Diagnostics;
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Views;

namespace Fletchwise.App.Boot;

/// <summary>Shows the logo while the first real scene is on its way.</summary>
public sealed class Entry : Component
{
    private const float ShortestLogoSeconds = 1.5f;
    private const float Prepared = 0.9f;

    // Until then the arrow has hit the logo: its flight must not jerk.
    private const float LogoAloneSeconds = 0.5f;

    // What menus are made of.
    private static readonly string[] drawings = ["art", "icons", "Textures/Avatar", "Textures/GameIcon"];

    private bool appVersionCheckOK;

    /// <summary>The steps of the way to the next scene, one letter each.</summary>
    public string countStr2 { get; private set; } = "";

    protected override void OnCreated()
    {
        foreach (var name in new[] { "Canvas", "CanvasLogo" })
            if (Stage.Find(name)?.Get<Canvas>() is { } canvas)
                canvas.Enabled = true;
    }

    protected override void OnStarted()
    {
        Stage.Screen.IsFullScreen = true;
        Start(PrepareScreens());
        Start(CheckAppVersion());
        Start(AsyncLoadScene());
        var log = Log;
        Stage.Scenes.Unloaded += scene => CollectGarbage(scene, log);
    }

    private static void CollectGarbage(string scene, Log log)
    {
        var start = Stopwatch.GetTimestamp();
        GC.Collect();
        log.Info($"场景{scene}销毁,释放资源和GC回收的总耗时={Stopwatch.GetElapsedTime(start).TotalMilliseconds:0}ms");
    }

    /// <summary>While the player looks at the logo, so that the first screen comes without a stumble.</summary>
    private IEnumerator<Wait> PrepareScreens()
    {
        yield return Wait.RealSeconds(LogoAloneSeconds);
        foreach (var folder in drawings) Stage.Resources.Prepare(folder);
    }

    private IEnumerator<Wait> CheckAppVersion()
    {
        yield return Wait.NextFrame;
        appVersionCheckOK = true;
    }

    private IEnumerator<Wait> AsyncLoadScene()
    {
        countStr2 = "a";
        var startSeconds = Clock.RealSeconds;
        // Only where somebody has signed out, the next one says who he is: a new player is given an account on the way.
        var isAsked = !CommonConfig.StandaloneMode && LoginToken.Value == "" && OwnAccount.IsLeft;
        var scene = isAsked && Stage.Scenes.Has("Login") ? "Login" : "Home";
        countStr2 += scene;
        var load = Stage.Scenes.Load(scene);
        countStr2 += "b";
        load.MayActivate = false;
        countStr2 += "c";

        if (load.Progress < Prepared)
        {
            countStr2 += "d";
            yield return Wait.For(() => load.Progress >= Prepared);
        }

        countStr2 += load.IsDone ? "f" : "ef";
        if (!appVersionCheckOK)
        {
            countStr2 += "@";
            yield return Wait.For(() => appVersionCheckOK);
        }

        countStr2 += "g";
        if (Clock.RealSeconds - startSeconds < ShortestLogoSeconds)
        {
            countStr2 += "%";
            yield return Wait.For(() => Clock.RealSeconds - startSeconds >= ShortestLogoSeconds);
        }

        countStr2 += "h";
        if (scene == "Home") Logo.LeadOn();
        load.MayActivate = true;
        countStr2 += "i";
        Log.Info("countStr2:" + countStr2);
    }
}
