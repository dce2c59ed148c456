/*
 * Plays a person against the account server: registers, signs in, changes the password, deletes
 * the account and sends calls over a lasting session. Forms go through Insist, which repeats them
 * until an answer comes that isn't the refusal for asking too often. Prove fetches the timestamp
 * and sign that the forms need as proof of an address. Token is what the steps share: SignIn and
 * Renew change it and then break the session, so a sign-in has to come before Id is read.
 */
using System.Net.Sockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Fletchwise.Server.Accounts;
using Fletchwise.Staging.Online;

namespace Fletchwise.Staging.Setbacks;

/// <summary>Somebody who does again what failed, as players do, and games with what they keep for later.</summary>
public sealed class Regular(BusyHour hour, string name) : IDisposable
{
    private const int MostTries = 50;
    /// <summary>
    /// With fifty tries, Insist spends about five seconds on pauses before it gives up, besides
    /// what the requests take.
    /// </summary>
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(0.1);

    /// <summary>
    /// The lambda reads Token when a line signs in, not when this is made, so a line opened after
    /// SignIn or Renew uses the new token.
    /// </summary>
    private LastingLine Session => field ??= new(() => Line.SignIn(Token), MostTries);

    public string Email => $"{name}@example.org";

    public string Phone => "+8112345678";

    public string Password { get; private set; } = "abc123";

    public string Token { get; private set; } = "";

    /// <summary>
    /// The number stands before the first '&amp;': "42&amp;x" gives 42. While Token is still empty,
    /// this throws a FormatException.
    /// </summary>
    public int Id => int.Parse(Token.Split('&')[0]);

    /// <summary>What he had to wonder at.</summary>
    public List<string> Wonders { get; } = [];

    public void Dispose() => Session.Dispose();

    public async Task Register()
    {
        var proof = await Prove("email", Email);
        await Post("/gameLogin/register2", ("username", Email), ("password", Password), ("email", Email),
            ("timestamp", proof["timestamp"]), ("sign", proof["sign"]));
        await Post("/gameLogin/completeUserInfo", ("username", Email), ("password", Password), ("nickname", name), ("gender", 1),
            ("countryCode", "JP"));
        await SignIn();
    }

    /// <summary>And proves an e-mail address on the way.</summary>
    public async Task RegisterByPhone()
    {
        var (phone, email) = (await Prove("phone", Phone), await Prove("email", Email));
        await Post("/gameLogin/register2", ("username", Phone), ("password", Password), ("phone", Phone), ("email", Email),
            ("timestamp", phone["timestamp"]), ("sign", phone["sign"]),
            ("emailtimestamp", email["timestamp"]), ("emailsign", email["sign"]));
        await SignIn(Phone);
    }

    public async Task ChangePassword(string password)
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            var proof = await Prove("email", Email);
            var names = await Post(
                "/gameLogin/listUsernamesByEmail", ("email", Email), ("timestamp", proof["timestamp"]), ("sign", proof["sign"]));
            // The first user name comes with a timestamp and a sign of its own, and resetPassword
            // gets those, not the ones of the proof.
            var name = names["data"]![0]!;
            var reply = await Post("/gameLogin/resetPassword", ("username", name["username"]), ("timestamp", name["timestamp"]),
                ("sign", name["sign"]), ("password", password));
            // Password changes only after code 0, so that a later SignIn doesn't send one the
            // server refused.
            if ((int)reply["code"]! != 0) continue;
            Password = password;
            return;
        }

        throw new TimeoutException($"{name} gets no new password");
    }

    /// <summary>Also where the answer didn't come, but he isn't known any more.</summary>
    public async Task Delete()
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            // A line of its own with a single try, so that a lost answer leads to the check by
            // token below before anything is asked again.
            using var once = new LastingLine(() => Line.SignIn(Token), mostTries: 1);
            try
            {
                await once.Ask("userComp.deleteAccount");
                return;
            }
            catch (TimeoutException) { /* it may be done */ }

            if ((await Post("/gameLogin/loginByToken", ("token", Token)))["data"] is null) return;
        }
    }

    /// <summary>With a new code each time: one works once.</summary>
    private async Task<JsonNode> Prove(string kind, string address)
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            var name = kind == "email" ? "Email" : "Phone";
            var isFirst = true;
            // Insist repeats this while the server says too often or can't be reached. The first
            // time asks plainly; from the second on the stored codes are deleted first, so that a
            // new one can be sent without the wait.
            await Insist("a code", async () =>
            {
                // There is one each minute, and here as there one has passed.
                if (!isFirst) await hour.Keep(static records => records.Change($"DELETE FROM codes"));
                isFirst = false;
                return await hour.Club.Post($"/{kind}Validate/send{name}ValidateCode", (kind, address), ("language", 1));
            });
            var proof = await Post(
                $"/{kind}Validate/validate{name}", (kind, address), ("code", hour.Club.Letters.GetValueOrDefault(address)));
            if (proof["data"] is { } data) return data;
        }

        throw new TimeoutException($"No code of {name} works");
    }

    public async Task SignIn(string? name = null)
    {
        var reply = await Post("/gameLogin/loginNormal", ("username", name ?? Email), ("password", Password));
        Token = (string?)reply["data"] ?? throw new TimeoutException($"{name} can't sign in: {reply.ToJsonString()}");
        Session.Break();
    }

    public async Task Renew()
    {
        var reply = await Post("/gameLogin/loginByToken", ("token", Token));
        // A refusal leaves the old token in place and becomes a wonder, not an exception; the
        // session is broken either way.
        if ((string?)reply["data"] is { } token) Token = token;
        else Wonders.Add($"{name} is signed out: {reply.ToJsonString()}");
        Session.Break();
    }

    public Task<JsonNode> Post(string path, params (string Name, object? Value)[] form)
        => Insist(path, () => hour.Club.Post(path, form));

    /// <param name="ask">gives the answer to a form</param>
    public async Task<JsonNode> Insist(string what, Func<Task<JsonNode>> ask)
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            try
            {
                var reply = await ask();
                // Any other reply goes back, refusals too, so callers have to look at code or data
                // themselves.
                if ((string?)reply["msg"] != Phrases.TooOften) return reply;
            }
            catch (Exception gone) when (gone is HttpRequestException or SocketException) { /* nobody is there */ }
            catch (JsonException) { Wonders.Add($"An answer without content: {what}"); }

            await Task.Delay(Pause);
        }

        throw new TimeoutException($"{name} got no answer to {what}");
    }

    public Task<JsonArray> Ask(string call, params object[] values) => Session.Ask(call, values);
}
