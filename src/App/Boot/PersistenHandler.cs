using Fletchwise.App.Navigation;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Boot;

/// <summary>Listens to the back key for as long as the game runs.</summary>
public sealed class PersistenHandler : Component
{
    private static readonly OnDemand<PersistenHandler> Made = new(isPersistent: true);

    private MenuBackController? back;

    public static PersistenHandler ins => Made.Value;

    public MenuBackController menuBackCtr => back ??= new MenuBackController(Stage);

    public static void Init() => _ = ins;

    protected override void OnCreated() => Stage.Scenes.Loaded += ForgetPress;

    protected override void OnFrame() => menuBackCtr.Update();

    protected override void OnDestroyed() => Stage.Scenes.Loaded -= ForgetPress;

    // One press at home and one in a game must not add up to leaving.
    private void ForgetPress(string scene, SceneMode mode) => menuBackCtr.BanTwice();
}
