using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Device.Aiming;

namespace Fletchwise.Games.Displays;

/// <summary>Two play at once, and the second one has no controller: tells him which keys he has instead.</summary>
public sealed class SecondPlayerKeys
{
    private bool? hasKeys; // null: nobody has looked yet

    /// <summary>Looks again, and speaks when it has changed.</summary>
    public void Tell()
    {
        if (PlayerAim.Second is not { Controller: not null, HasKeys: var isKeys } || isKeys == hasKeys) return;
        if (isKeys) PopupMgr.ins.ShowTipNext(TextAutoLanguage2.GetTextByKey(hasKeys is null ? "pair_keys" : "pair_keys-again"));
        hasKeys = isKeys;
    }
}
