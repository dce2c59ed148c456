namespace Fletchwise.Game.App.Accounts;

/// <summary>The signed-in player's line to the server.</summary>
public interface ISession
{
    /// <summary>Sends and waits for no answer.</summary>
    /// <param name="method">as "userComp.saveGuideRecord"</param>
    void Call(string method, params object[] arguments);
}
