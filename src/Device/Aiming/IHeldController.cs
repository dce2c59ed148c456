namespace Fletchwise.Device.Aiming;

/// <summary>What a player holds, as his <see cref="PlayerAim"/> knows it.</summary>
public interface IHeldController
{
    bool IsLinked { get; }

    /// <summary>A camera sees where it points; else its motion tells.</summary>
    bool ThrowsLight { get; }

    /// <summary>It has no hardware: a player wants to be told which keys move it.</summary>
    bool IsKeys => false;

    /// <summary>The present pose becomes straight ahead.</summary>
    void Centre();
}
