/*
 * Drives the casting screen with the text messages a cast library would send, and checks the rows
 * it lists and the calls it makes back. The constructor installs a recording library, opens the
 * screen and reports a successful authorisation, so a test starts on an open screen with calls
 * already recorded. Messages go in through Tell, which also lets game time pass; results are read
 * from the rows or from the recorder's Calls.
 */
using Fletchwise.Menus.Casting;
using Fletchwise.Menus.Home;
using Fletchwise.Menus.Tests.Home;

namespace Fletchwise.Menus.Tests.Casting;

public sealed class CastingTests : IDisposable
{
    private readonly Visitor visitor = new();
    private readonly Library library = new();

    public CastingTests()
    {
        visitor.Game.Advance(1);
        Assert.Null(visitor.Game.Stage.Find("IconCast"));
        // The recorder has to be installed before GoToCast, or opening the screen would not reach
        // it.
        ScreenProjection.Library = () => library;
        TopBarView.ins?.GoToCast();
        visitor.Game.Advance(0.5f);
        Tell("cast.onAuthSuccess|");
    }

    public void Dispose() => visitor.Dispose();

    [Fact]
    public void AListHasEachTelevisionOnceAndForgetsThoseThatAreGone()
    {
        // The second "a" is dropped and "c", which has no name, gets no row. The bar inside "Bath
        // | Spa" does no harm, since the message is cut at its first bar only.
        Tell("""cast.onBrowse|[{"uid":"a","name":"Den"},{"uid":"b","name":"Bath | Spa"},{"uid":"a","name":"Den"},{"uid":"c"}]""");
        Assert.Equal(["a", "b"], Listed());
        Tell("""cast.onBrowse|[{"uid":"b","name":"Bath | Spa"}]""");
        Assert.Equal(["b"], Listed());

        foreach (var nonsense in new[] { "cast.onBrowse", "cast.onBrowse|[{", "cast.onBrowse|7", "" }) Tell(nonsense);
        Assert.Equal(["b"], Listed());
        Assert.Empty(visitor.Game.Errors);
    }

    [Fact]
    public void WhatIsPickedIsShownThereUntilSomebodyStopsIt()
    {
        Tell("""cast.onBrowse|[{"uid":"a","name":"Den"}]""");
        visitor.Click("a");
        Tell("cast.onBrowseStop|");
        Tell("cast.onConnect|");
        // The wish for a password arrives as an error whose text says "please enter the password".
        // Nothing is typed before BtnEnter, so the recorded password is empty.
        Tell("cast.onError|请输入密码");
        visitor.Click("BtnEnter");
        Assert.Equal(["init", "browse", "connect a", "stop", "mirror 2", "password ", "mirror 2"], library.Calls);

        ScreenProjectionView.ins?.OnClick_Back();
        TopBarView.ins?.GoToCast();
        visitor.Game.Advance(0.2f);
        // Drops what was recorded so far, so that the list below holds only what BtnStop causes.
        library.Calls.Clear();
        visitor.Click("BtnStop");
        visitor.Game.Advance(1);
        Assert.Equal(["unbind", "init"], library.Calls);

        ScreenProjectionView.ins?.OnClick_Back();
        visitor.Game.Advance(0.2f);
        Assert.Null(ScreenProjectionView.ins);
    }

    [Fact]
    public void AMessageIsATagAndWhateverFollows()
    {
        var heard = new List<string>();
        MsgReceiver.ins.onMessage += (tag, payload) => heard.Add($"{tag}:{payload}");
        foreach (var message in new[] { "tag|a|b", "tag|", "tag" }) Tell(message);
        // Three messages give two events: "tag|" carries an empty payload, while "tag" has no bar
        // and is not passed on.
        Assert.Equal(["tag:a|b", "tag:"], heard);
    }

    private void Tell(string message)
    {
        MsgReceiver.ins.OnMessage(message);
        visitor.Game.Advance(0.1f);
    }

    private IEnumerable<string> Listed()
        => visitor.Game.Stage.Find("List")?.Transform.Children.Select(static row => row.GameObject.Name) ?? [];

    private sealed class Library : ICastLibrary
    {
        public List<string> Calls { get; } = [];

        public void initSDK() => Calls.Add("init");
        public void startBrowse() => Calls.Add("browse");
        public void stopBrowse() => Calls.Add("stop");
        public void connect(string uid) => Calls.Add($"connect {uid}");
        public void setPassword(string text) => Calls.Add($"password {text}");
        public void startMirror(int resolutionID) => Calls.Add($"mirror {resolutionID}");
        public void getConnectList() => Calls.Add("list");
        public void unBindSdk() => Calls.Add("unbind");
    }
}
