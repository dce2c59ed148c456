namespace Fletchwise.Games.Hunt.Animals;

/// <summary>What a wolf is doing.</summary>
public sealed class WolfState
{
    public bool staying, moving, moveQuickly;

    /// <summary>It is about to leap: it turns to the hunter, crouches, and is in the air.</summary>
    public bool attacking, ambushRotating, ambushing, attackA;

    public float stayingTime;

    /// <summary>It has ended its approach and goes for the hunter.</summary>
    public bool lockingTarget;

    public void ResetActionState()
    {
        staying = moving = moveQuickly = attacking = ambushRotating = ambushing = attackA = false;
        stayingTime = 0;
    }
}
