using Fletchwise.App.Navigation;
using Fletchwise.Engine.Scenes;
using Fletchwise.Server.Accounts;

namespace Fletchwise.Desktop.Hosting;

/// <summary>Shows codes to the player whose game has the server: he may need one himself, or pass it on to a friend.</summary>
internal sealed class NoteCourier : ICourier
{
    private const float SecondsOnScreen = 300; // it lies over the game, and whoever needs it later asks for another

    /// <summary>null: there is no screen yet</summary>
    public Stage? Stage { get; set; }

    public bool IsHost => true;

    public Task<bool> Bring(Letter letter)
    {
        Stage?.MainQueue.Add(() => CodeNotes.ins.Show(
            letter.To.Address, letter.Code, letter.Sender?.ToString(), SecondsOnScreen));
        return Task.FromResult(Stage is not null);
    }

    public void Forget(Contact contact) => Stage?.MainQueue.Add(() => CodeNotes.ins.Take(contact.Address));
}
