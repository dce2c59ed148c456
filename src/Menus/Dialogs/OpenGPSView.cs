/*
 * Asks the player to switch the location service on and looks again and again whether it is. Init
 * puts this component on the question's own object, so destroying that object ends both. Agreeing
 * only opens the settings and leaves the question up.
 */
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Menus.Dialogs;

/// <summary>Waits until the player has switched the location service on.</summary>
public sealed class OpenGPSView(ILocationService location) : Component
{
    private const float SecondsBetweenLooks = 0.1f;

    private static readonly Slot<OpenGPSView?> sole = new(static () => null);

    private float time;

    /// <summary>null: nobody waits</summary>
    public Action? onOpened { get; set; }

    /// <summary>null: it is not asked for</summary>
    public static OpenGPSView? ins { get => sole.Value; private set => sole.Value = value; }

    /// <returns>null: the player is asked already</returns>
    public static OpenGPSView? Init(ILocationService location)
    {
        if (ins.Exists()) return null;
        var question = ModalView.Show();
        question.textKey = "gps_notopen";
        question.onAgreeTextKey = "gps_go-to-open";
        question.onRejectTextKey = "gps_giveup-open";
        question.willDestroyAfterClick = false;
        question.onAgree = location.OpenSettings;
        // Answer reads the flag after it has run this, so giving up closes the dialog, and
        // onOpened isn't called.
        question.onReject = () => question.willDestroyAfterClick = true;
        return question.GameObject.Add(new OpenGPSView(location));
    }

    protected override void OnCreated() => ins = this;

    protected override void OnFrame()
    {
        time += Clock.FrameSeconds;
        if (time <= SecondsBetweenLooks) return;
        // The rest is dropped: with frames of 0.04 seconds it looks every 0.12.
        time = 0;
        if (!location.IsOn) return;

        GameObject.Destroy();
        Log.Info("onOpenGPS");
        onOpened?.Invoke();
        Log.Info("onOpenGPS-Callback-Invoke");
    }

    protected override void OnDestroyed() => onOpened = null;
}
