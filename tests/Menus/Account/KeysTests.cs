/*
 * Plays registration, sign-in, sign-out and a password reset in one run, with keys as the only
 * means of input to the game's controls. Go and Write both stand on Reach, which presses Tab until
 * the wanted control has the cursor, and then press Return or type. Club supplies the address to
 * connect to and collects the letters with the codes. Newcomer is used here only to look at the
 * screen. The steps build on each other and cannot be reordered.
 */
using Fletchwise.App.Accounts;
using Fletchwise.App.Server;
using Fletchwise.Device.Pointing;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Input;
using Fletchwise.Menus.Account;
using Fletchwise.Staging.Online;
using Fletchwise.Ui.Widgets.Jigsaw;

namespace Fletchwise.Menus.Tests.Account;

/// <summary>Somebody without a mouse registers, leaves, forgets his password and comes back.</summary>
public sealed class KeysTests
{
    private const string Email = "robin@example.org";

    [Fact]
    public async Task AWholeLifeGoesByKeysAlone()
    {
        await using var club = new Club();
        using var robin = new Newcomer(club.Address, accepts: false);
        var game = robin.Game;
        Go("agreement_agree");
        Go("Register");
        Go("agreement_agree");
        Write("Account", Email);
        Go("SendBtn");
        Solve();
        // The letter is sure to be there, because Solve returns only once Letters has an entry for
        // this address.
        Write("Code", club.Letters[Email]);
        Write("registerInPWD1", "abc123");
        Write("registerInPWD2", "abc123");
        Reach("Captcha");
        Type(game.Find<RegisterView>().captcha_Register_str);
        Go("btnNext");
        game.WaitOutside(() => robin.Sees("btnSave"));
        Go("btnSave");
        game.WaitOutside(() => robin.Sees("loginInUser"));
        SignIn();
        Assert.Equal("rob***", LoginMgr.myUserInfo.nickname);

        Go("PlayerChip/CardButton");
        Go("BtnSignOut");
        Go("BtnAgree");
        game.WaitOutside(() => robin.Sees("ForgetPWD"));
        Go("ForgetPWD");
        game.Advance(0.2f);
        // With the mouse on nothing, he begins in the first field.
        game.Stage.Input.Move(new(2));
        Type(Email);
        // The code from the registration is still stored under the same address. Without this,
        // Solve would not wait for the new letter and the old code could be typed.
        club.Letters.Clear();
        Go("Send");
        Solve();
        Write("Code", club.Letters[Email]);
        Write("newPwdField", "longer7");
        Write("conPwdField", "longer");
        // Moving on to the button is enough to show the mismatch between "longer7" and "longer".
        // Typing adds to what a field holds, so the single 7 written next completes the password.
        Reach("Reset");
        Assert.Equal("The two passwords don’t match", robin.FaultAt("conPwdField"));
        Write("conPwdField", "7");
        Go("Reset");
        game.WaitOutside(() => !robin.Sees("newPwdField"));
        Write("loginInUser", Email + " "); // as it was copied
        Write("loginInPWD", "longer7");
        SignIn();
        Assert.Empty(game.Errors);

        void SignIn()
        {
            Reach("Captcha");
            Type(game.Find<LoginView>().captcha_Login_str);
            Go("Login");
            game.WaitOutside(GameStage.IsSignedIn);
        }

        void Go(string name)
        {
            Reach(name);
            Press(Key.Return);
        }

        void Write(string name, string text)
        {
            Reach(name);
            Type(text);
        }

        void Type(string text)
        {
            game.Stage.Input.Type(text);
            game.Advance(0.1f);
        }

        // From one to the next, as often as it takes.
        void Reach(string name)
        {
            var wanted = game.Stage.Find(name)?.GetBelow<Selectable>()
                ?? throw new InvalidOperationException($"There is no '{name}'.");
            // The target is looked up once and compared with the cursor after each Tab, so a
            // control that already has the cursor costs no press. The limit of 40 turns an
            // unreachable control into a failure instead of an endless loop.
            for (var presses = 0; KeyBoardSelector.ins?.Cursor != wanted; presses++)
            {
                Assert.True(presses < 40, $"No key leads to '{name}'");
                Press(Key.Tab);
            }
        }

        // Time passes after the press and again after the release, so the game gets to see both
        // states of the key.
        void Press(Key key)
        {
            game.Stage.Input.Press(key);
            game.Advance(0.1f);
            game.Stage.Input.Release(key);
            game.Advance(0.1f);
        }

        // The second Return must wait until the piece fits, for which the game gets at most 9
        // seconds. Then it waits for the letter, which callers read right afterwards.
        void Solve()
        {
            Press(Key.Return);
            game.Wait(game.Find<ValidateJigsaw>().IsFit, mostSeconds: 9);
            Press(Key.Return);
            game.WaitOutside(() => club.Letters.ContainsKey(Email));
        }
    }
}
