using Fletchwise.Menus.Casting;

namespace Fletchwise.Staging;

/// <summary>Two in the house: the first takes whatever comes, the other one asks for its number.</summary>
public sealed class Televisions : ICastLibrary
{
    public void initSDK() => Tell("cast.onAuthSuccess|");

    public void startBrowse()
        => Tell("""cast.onBrowse|[{"uid":"a","name":"Living room"},{"uid":"b","name":"The big one in the bedroom | 4K"}]""");

    public void stopBrowse() => Tell("cast.onBrowseStop|");
    public void connect(string uid) => Tell(uid == "a" ? "cast.onConnect|" : "cast.onError|" + ScreenProjection.AsksForPassword);
    public void setPassword(string text) { }
    public void startMirror(int resolutionID) { }
    public void getConnectList() { }
    public void unBindSdk() { }

    private static void Tell(string message) => MsgReceiver.ins.OnMessage(message);
}
