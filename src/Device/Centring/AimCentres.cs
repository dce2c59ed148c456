using Fletchwise.Engine.Scenes;

namespace Fletchwise.Device.Centring;

/// <summary>Everything that can be told what is straight ahead, besides the motion sensor.</summary>
public sealed class AimCentres
{
    private readonly List<IAimCentre> centres = [];

    /// <summary>The player was asked to aim at the middle.</summary>
    public event Action<AutoResetView>? Asked;

    public void Add(IAimCentre centre)
    {
        centres.RemoveAll(static left => left.IfPresent() is null);
        centres.Insert(0, centre);
    }

    internal void TellAsked(AutoResetView view) => Asked.Tell(view);

    /// <summary>False: nobody asks the player in a way of its own.</summary>
    internal bool AskToAim()
    {
        foreach (var centre in centres)
            if (centre.IfPresent()?.AskToAim() == true)
                return true;
        return false;
    }

    /// <summary>False: it is the motion sensor that aims.</summary>
    internal bool Centre()
    {
        foreach (var centre in centres)
            if (centre.IfPresent()?.Centre() == true)
                return true;
        return false;
    }
}
