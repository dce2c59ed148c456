/*
 * Walks a newcomer through the login, phone, password and registration screens in each language
 * and at three window sizes, and gathers every text that does not fit. Look does the work: it lets
 * the screen settle, measures it and then clicks on to the next one. Empty or wrong entries are
 * submitted on purpose, since the complaints need room too.
 */
using Fletchwise.Menus.Account;
using Fletchwise.Staging.Online;

namespace Fletchwise.Menus.Tests.Account;

public sealed class RoomForWordsTests
{
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2532, 1170)]
    [InlineData(1024, 768)]
    public void EverySentenceFitsInEachLanguage(int width, int height)
    {
        // One reply serves every request: it reports success and carries the fields of a proven
        // address.
        using var server = new PretendServer
        {
            Answer = static _ => (200, """{"code":0,"data":{"email":"robin@example.org","timestamp":5,"sign":"s"}}"""),
        };
        var misfits = new List<string>();
        for (var language = 0; language < 3; language++)
        {
            // With accepts off the agreement has not been agreed to, so its window is there to be
            // measured first.
            using var robin = new Newcomer($"127.0.0.1:{server.Port}", accepts: false, language: language, size: (width, height));
            Look("agreement_agree");
            // Submitted empty, so that the next Look also measures the complaints.
            robin.Click("Login");
            Look("login_tab-phone");
            robin.Write("loginInPhone", "13800000000");
            robin.Click("Login");
            robin.Click("Submit");
            Look("close");
            Look("ForgetPWD");
            robin.Click("Reset");
            Look("back");

            Look("Register");
            Look("agreement_agree");
            robin.Write("registerContainer/Row/Account", "robin@example.org");
            robin.Click("SendBtn");
            robin.SolvePuzzle();
            robin.Write("Code", "123456");
            // Three characters are refused; the wait below makes sure that the fault is on the
            // screen before it is measured.
            robin.Write("registerInPWD1", "ab_");
            robin.Click("btnNext");
            robin.Game.WaitOutside(() => robin.FaultAt("registerInPWD1") is not null);
            Look("SendBtn");
            robin.Write("registerInPWD1", "abc123");
            robin.Write("registerInPWD2", "abc123");
            robin.Write("Captcha", robin.Game.Find<RegisterView>().captcha_Register_str);
            robin.Click("btnNext");
            robin.Game.WaitOutside(() => robin.Sees("improveContainer"));
            Look("registerInLocation");
            Look("common_done");
            Look("back");

            // What is on the screen now, before the next step.
            void Look(string next)
            {
                // Measuring comes before the click, so a screen counts only if another Look
                // follows it.
                robin.Game.Advance(0.5f);
                // A banner comes and goes over the edge.
                misfits.AddRange(Misfits.In(robin.Game.Stage).Where(misfit => !misfit.Contains("beyond the screen (PopupMgr/")));
                robin.Click(next);
            }
        }

        Assert.Equal([], misfits.Distinct());
    }
}
