namespace Fletchwise.Desktop.Awake;

/// <summary>Something that darkens a screen which nobody seems to look at.</summary>
internal interface ISaver
{
    /// <summary>Told only when it changes.</summary>
    void Suspend(bool isSuspended);
}
