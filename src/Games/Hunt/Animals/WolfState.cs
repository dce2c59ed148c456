namespace Fletchwise.Games.Hunt.Animals;

/// <summary>What a wolf is doing.</summary>
public sealed class WolfState
{
    public bool staying, moving, moveSlowly, moveQuickly;

    /// <summary>It is about to leap: it turns to the hunter, crouches, and is in the air; or it snaps where it stands.</summary>
    public bool attacking, ambushRotating, ambushing, attackA, attackB;

    public bool dead;

    public float stayingTime;

    /// <summary>It has ended its approach and goes for the hunter.</summary>
    public bool lockingTarget;

    public void ResetActionState()
    {
        staying = moving = moveSlowly = moveQuickly = attacking = ambushRotating = ambushing = attackA = attackB = dead = false;
        stayingTime = 0;
    }
}
