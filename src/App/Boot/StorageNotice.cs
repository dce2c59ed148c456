using Fletchwise.App.Navigation;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Storage;
using Fletchwise.Engine.Time;

namespace Fletchwise.App.Boot;

/// <summary>Tells the player when the disk first fails: whoever starts the game by an icon reads no log.</summary>
internal sealed class StorageNotice : Component
{
    // Then the first screen has come in.
    private const float ArrivalSeconds = 1;

    public static void Init() => new GameObject(nameof(StorageNotice)) { With = [new StorageNotice()] }.Persist();

    protected override void OnStarted() => Start(TellOnce());

    private IEnumerator<Wait> TellOnce()
    {
        yield return Wait.For(() => Stage.Store.Fault != StoreFault.None && Stage.Scenes.Active.Name != "Entry");
        yield return Wait.RealSeconds(ArrivalSeconds);
        PopupMgr.ins.ShowTipTop(TextAutoLanguage2.GetTextByKey(Stage.Store.Fault switch
        {
            StoreFault.CannotRead => "tip_storage_cannot-read",
            StoreFault.Damaged => "tip_storage_damaged",
            _ => "tip_storage_cannot-write",
        }));
    }
}
