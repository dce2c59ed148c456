/*
 * Checks the question that asks a player to switch on location, and the address that is told once
 * it is known. The nested Location plays the system's service, and each test switches it by hand.
 * Ask opens the question and counts in openings how often it reports success; Answer presses one
 * of its buttons. After each change the game must advance before anything takes notice.
 */
using Fletchwise.Engine.Controls;
using Fletchwise.Game;
using Fletchwise.Menus.Casting;
using Fletchwise.Menus.Dialogs;
using Fletchwise.Menus.Home;

namespace Fletchwise.Menus.Tests.Dialogs;

public sealed class OpenGPSTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so the stage, the service and the count start
    /// afresh every time.
    /// </summary>
    private readonly GameStage game = new(new GameStart { Scene = "Canvas" });
    private readonly Location location = new();
    private int openings;

    public OpenGPSTests() => game.Advance(0.1f);

    public void Dispose() => game.Dispose();

    [Fact]
    public void ThePlayerIsAskedOnceAndTheQuestionGoesWhenTheServiceIsOn()
    {
        Ask();
        // While the first question is open, a second call returns null instead of laying another
        // on top.
        Assert.Null(OpenGPSView.Init(location));

        Answer("BtnAgree");
        Assert.True(location.IsAsked);
        Assert.NotNull(game.Stage.Find<ModalView>());

        // Agreeing only opens the settings, so the question stays. It goes, and counts one
        // opening, when the service itself is on.
        location.IsOn = true;
        game.Advance(0.2f);
        Assert.Null(game.Stage.Find<ModalView>());
        Assert.Equal(1, openings);
    }

    [Fact]
    public void WhoDoesNotWantToIsLeftAlone()
    {
        Ask();
        Answer("BtnReject");
        Assert.Null(game.Stage.Find<ModalView>());

        // After a refusal nobody is listening any more: switching the service on later must not
        // count.
        location.IsOn = true;
        game.Advance(0.2f);
        Assert.Equal(0, openings);
    }

    [Fact]
    public void AnAddressThatIsNotKnownYetIsToldOnceItIs()
    {
        var told = new List<string>();
        LocationNotice.Service = location;
        GPSTool.GetAddress(game.Find<MsgReceiver>(), parts => told.Add(string.Join(' ', parts)));
        game.Advance(0.1f);
        location.IsOn = true;
        game.Advance(0.3f);

        // Null is passed over, and so is an address with a part missing. The third is complete and
        // is told as "CHN 11 1"; the fourth is complete too, but the caller has had his answer.
        foreach (var address in new string?[]?[] { null, ["CHN", null, "1"], ["CHN", "11", "1"], ["CHN", "12", "1"] })
        {
            location.Address = address;
            MsgReceiver.ins.OnLocationUpdate("");
        }

        Assert.Equal(["CHN 11 1"], told);
    }

    private void Ask()
    {
        var question = OpenGPSView.Init(location);
        Assert.NotNull(question);
        question.onOpened = () => openings++;
        game.Advance(0.1f);
    }

    private void Answer(string button)
    {
        game.Stage.Find(button)?.Need<Button>().Invoke();
        game.Advance(0.2f);
    }

    private sealed class Location : ILocationService
    {
        public bool IsOn { get; set; }

        public string?[]? Address { get; set; }

        public bool IsAsked { get; private set; }

        public void OpenSettings() => IsAsked = true;
    }
}
