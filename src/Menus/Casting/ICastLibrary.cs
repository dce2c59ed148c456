namespace Fletchwise.Menus.Casting;

/// <summary>Shows the game on a television in the house. What comes of a call, it tells the <see cref="MsgReceiver"/>.</summary>
public interface ICastLibrary
{
    void initSDK();
    void startBrowse();
    void stopBrowse();
    void connect(string uid);
    void setPassword(string text);

    /// <param name="resolutionID">1: 720 lines, 2: 1080</param>
    void startMirror(int resolutionID);

    void getConnectList();
    void unBindSdk();
}
