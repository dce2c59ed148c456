using System.Text.Json;
using Fletchwise.App.Accounts;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>
/// What the server has to hear of, however long that takes. Each letter lies on this machine until an answer shows that it
/// arrived, and goes out again at every sign-in before that: so the server must not mind to get one twice.
/// </summary>
public sealed class Outbox : Singleton<Outbox>
{
    /// <summary>Begins what is told of one game: when it was played, and how long.</summary>
    internal const string AboutGame = "game ";

    // Somebody who never goes online must not fill the disk.
    private const int Most = 500;

    private readonly List<Letter> letters;

    public Outbox()
    {
        letters = Stage.Current.Store.Record<List<Letter>>(Key) ?? [];
        CallbackHandler.Instance.Answered += Forget;
    }

    private static string Key => CommonConfig.KeyAtServer("Unsent");

    /// <param name="about">a newer letter about the same takes the place of the older one</param>
    /// <returns>false: the player is not signed in; it goes out when he is</returns>
    public bool Send(string about, string func, params object?[] args)
    {
        var player = LoginMgr.myUserInfo.id;
        letters.RemoveAll(letter => letter.player == player && letter.about == about);
        // How long somebody played once is worth less than who he is and what he has reached.
        if (letters.Count >= Most)
        {
            var game = letters.FindIndex(static letter => letter.about.StartsWith(AboutGame, StringComparison.Ordinal));
            letters.RemoveAt(Math.Max(0, game));
        }

        var letter = new Letter { player = player, about = about, func = func, args = [.. args.Select(Json.ToElement)] };
        letters.Add(letter);
        var isSent = UserPlayer.ins is { loginAuthed: true } session && Post(letter, session);
        Keep();
        return isSent;
    }

    /// <summary>Whether the server may not know yet.</summary>
    public bool Holds(string about, int player) => letters.Exists(letter => letter.player == player && letter.about == about);

    /// <summary>Another account speaks for the player from now on.</summary>
    /// <param name="about">only of what begins so</param>
    internal void PassOn(int from, int to, string about = "")
    {
        foreach (var letter in letters)
            if (letter.player == from && letter.about.StartsWith(about, StringComparison.Ordinal))
                letter.player = to;
        Keep();
    }

    /// <summary>The server is known from another address: what waits for it there goes out, too.</summary>
    internal void MoveIn()
    {
        foreach (var letter in Stage.Current.Store.Record<List<Letter>>(Key) ?? [])
            if (!Holds(letter.about, letter.player)) letters.Add(letter);
        Keep();
    }

    internal void Forget(UserInfo user)
    {
        letters.RemoveAll(letter => letter.player == user.id);
        Keep();
    }

    internal void SendAll(UserPlayer session)
    {
        foreach (var letter in letters)
            if (letter.player == LoginMgr.myUserInfo.id)
                Post(letter, session);
    }

    /// <summary>The line has ended: an answer on the next one doesn't show that they arrived.</summary>
    internal void Recall()
    {
        foreach (var letter in letters) letter.Number = 0;
    }

    private static bool Post(Letter letter, UserPlayer session)
    {
        // Until his record comes, the game takes him for who played last, or for nobody: that would be written over his own.
        if (!session.hasGetUserInfo && letter.about is UserComp.AboutUser or UserComp.AboutGuides) return false;
        if (!session.call(letter.func, [.. letter.args])) return false;
        letter.Number = CallbackHandler.Instance.nextID;
        return true;
    }

    private void Forget(int answered)
    {
        if (letters.RemoveAll(letter => letter.Number > 0 && letter.Number <= answered) > 0) Keep();
    }

    private void Keep()
    {
        if (letters.Count == 0) Stage.Current.Store.Delete(Key);
        else Stage.Current.Store.SetRecord(Key, letters);
    }

    private sealed class Letter
    {
        public int player;
        public string about = "";
        public string func = "";
        public List<JsonElement> args = [];

        /// <summary>Of the question that it went out as; 0: not yet, on the line that stands now.</summary>
        public int Number { get; set; }
    }
}
