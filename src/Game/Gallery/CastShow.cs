/*
 * Opens the casting view over a pretend library that answers start, browse and connect at once,
 * from within the call. An answer is one string: a message name, a bar, then the payload, which is
 * empty except for the list of televisions.
 */
using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Casting;

namespace Fletchwise.Game.Gallery;

/// <summary>The casting page of a house with three televisions, none of which will ever light up.</summary>
internal static class CastShow
{
    private const string Televisions
        = """[{"uid":"1","name":"Living room"},{"uid":"2","name":"Robin’s television"},{"uid":"3","name":"Attic"}]""";

    public static void Build()
    {
        // Set before the view is shown, so that the view meets House and not a real library.
        ScreenProjection.Library = static () => new House();
        ScreenProjectionView.Show();
    }

    private sealed class House : ICastLibrary
    {
        public void initSDK() => MsgReceiver.ins.OnMessage("cast.onAuthSuccess|");
        public void startBrowse() => MsgReceiver.ins.OnMessage("cast.onBrowse|" + Televisions);
        public void stopBrowse() { }
        public void connect(string uid) => MsgReceiver.ins.OnMessage("cast.onConnect|");
        public void setPassword(string text) { }
        public void startMirror(int resolutionID) { }
        public void getConnectList() { }
        public void unBindSdk() { }
    }
}
