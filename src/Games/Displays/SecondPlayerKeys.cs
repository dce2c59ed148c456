using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;
using Fletchwise.Engine.Input;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Games.Displays;

/// <summary>Two play at once, and the second one has no controller: tells him which keys he has instead.</summary>
public sealed class SecondPlayerKeys
{
    private bool? hasKeys; // null: nobody has looked yet

    /// <summary>Looks again, and speaks when it has changed.</summary>
    public void Tell()
    {
        if (PlayerAim.Second is not { Controller: not null, HasKeys: var isKeys } || isKeys == hasKeys) return;
        if (isKeys) PopupMgr.ins.ShowTipNext(Words(hasKeys is null ? "pair_keys" : "pair_keys-again"));
        hasKeys = isKeys;
    }

    private static string Words(string text)
    {
        var label = Stage.Current.Input.Label;
        return TextAutoLanguage2.GetTextByKey(text, label(Key.W), label(Key.A), label(Key.S), label(Key.D), label(Key.E));
    }
}
