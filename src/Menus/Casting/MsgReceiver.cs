using Fletchwise.Engine.Scenes;
using Fletchwise.Menus.Dialogs;

namespace Fletchwise.Menus.Casting;

/// <summary>Takes what the system and its libraries tell the game: a tag, a "|", and whatever belongs to it.</summary>
public sealed class MsgReceiver : Component
{
    private static readonly Slot<MsgReceiver?> sole = new(static () => null);

    public event Action<string, string>? onMessage;

    public static MsgReceiver ins => sole.Value ?? Make();

    public void OnMessage(string msg)
    {
        Log.Info("[MsgReceiver] OnMessage: " + msg);
        var end = msg.IndexOf('|');
        if (end < 0) Log.Warning("[MsgReceiver] The message has no tag");
        else onMessage.Tell(msg[..end], msg[(end + 1)..]);
    }

    public void OnLocationUpdate(string msg) => GPSTool.OnLocationUpdate();

    private static MsgReceiver Make()
    {
        // Known before its hooks run: they may ask for it.
        var receiver = sole.Value = new MsgReceiver();
        var holder = new GameObject(nameof(MsgReceiver));
        holder.Persist();
        return holder.Add(receiver);
    }
}
