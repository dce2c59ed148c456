using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Engine.Controls;
using Fletchwise.Game;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Social;

/// <summary>Somebody whose game is signed in at a club.</summary>
internal sealed class Guest : IDisposable
{
    public Guest(string address, int language = 1)
    {
        Game = new GameStage(new GameStart { Server = $"http://{address}", Scene = "Home", Language = language });
        Game.WaitOutside(static () => UserPlayer.ins is { loginAuthed: true, hasGetUserInfo: true });
        Id = LoginMgr.myUserInfo.id;
    }

    public GameStage Game { get; }

    public int Id { get; }

    public void Dispose() => Game.Dispose();

    public void Open(string path)
    {
        Game.Stage.Enter();
        ViewManager2.ShowView(path);
        Game.Advance(0.1f);
    }

    /// <summary>Waits until a button can be seen, and presses it.</summary>
    public void Press(string path)
    {
        WaitFor(path);
        Game.Stage.Find(path)!.Need<Button>().Invoke();
        Game.Advance(0.1f);
    }

    public void WaitFor(string path) => Game.WaitOutside(() => Game.Stage.Find(path) is { IsActive: true });
}
