using Fletchwise.Engine.Network;
using Fletchwise.Engine.Time;
using Fletchwise.Ui.Sharing;

namespace Fletchwise.App.Server;

/// <summary>Binds a proven phone number or e-mail address to an account.</summary>
public sealed class UserController : Singleton<UserController>
{
    public IEnumerator<Wait> SavePhone(string phone, long timestamp, string sign, Action<RequestResult>? callback)
        => SavePhone2(LoginToken.Value, phone, timestamp, sign, callback);

    /// <param name="token">of an account that is not signed in yet</param>
    public IEnumerator<Wait> SavePhone2(string token, string phone, long timestamp, string sign, Action<RequestResult>? callback)
        => Gate.Post("/gameUser/savePhone",
            new Form { { "token", token }, { "phone", phone }, { "timestamp", timestamp }, { "sign", sign } }, callback);

    public IEnumerator<Wait> SaveEmail(string email, long timestamp, string sign, Action<RequestResult>? callback)
        => Gate.Post("/gameUser/saveEmail",
            new Form { { "token", LoginToken.Value }, { "email", email }, { "timestamp", timestamp }, { "sign", sign } },
            callback);
}
