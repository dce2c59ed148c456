/*
 * Sets up the pointer, the sound and the PersistenHandler object in turn and logs after each step,
 * so the last line in the log tells how far a start came. Only in standalone mode does the local
 * player follow the language.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Game.App.Accounts;
using Fletchwise.Game.App.Configuration;
using Fletchwise.Game.App.Sound;
using Fletchwise.Game.Device.Pointing;

namespace Fletchwise.Game.App.Boot;

/// <summary>Makes what lives as long as the run, once the first scene stands.</summary>
public static class GameBootListener
{
    public static void OnRuntimeMethodLoad(Stage stage)
    {
        var log = stage.Log;
        log.Info("===游戏启动===");
        log.Info("===游戏初始化开始===");
        stage.Templates.Make(PointerTemplate.Path);
        log.Info("SB_EventSystem Loaded");
        AudioMgr.Init();
        log.Info("AudioMgr Inited");
        PersistenHandler.Init();
        log.Info("PersistenHandler Inited");
        if (CommonConfig.StandaloneMode) LocalPlayer.FollowLanguage();
        log.Info("===游戏初始化完成===");
    }
}
