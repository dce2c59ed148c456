using Fletchwise.App.Accounts;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Game;
using Fletchwise.Menus.Social;
using Fletchwise.Ui.Views;

namespace Fletchwise.Menus.Tests.Social;

/// <summary>Somebody whose game is signed in at a server.</summary>
internal sealed class Guest : IDisposable
{
    public Guest(string address, int language = 1)
    {
        Game = new GameStage(new GameStart { Server = $"http://{address}", Scene = "Home", Language = language });
        Game.WaitOutside(GameStage.IsSignedIn);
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
    /// <param name="row">that it stands in; null: wherever it is</param>
    public void Press(string name, int? row = null)
    {
        WaitFor(name, row);
        Game.Stage.Enter();
        Seen(name, row)!.Need<Button>().Invoke();
        Game.Advance(0.1f);
    }

    public void WaitFor(string name, int? row = null) => Game.WaitOutside(() => Seen(name, row) is not null);

    /// <summary>Plays on, on this thread, while others do something.</summary>
    public T Meanwhile<T>(Task<T> work)
    {
        Game.WaitOutside(() => work.IsCompleted);
        return work.GetAwaiter().GetResult();
    }

    private GameObject? Seen(string name, int? row) => row is null
        ? Game.Stage.Find(name)
        : Game.Stage.FindAll<PersonCard>().Find(card => card.Person.PlayerID == row)
            ?.Transform.Tree().Find(part => part.Name == name && part.IsActive);
}
