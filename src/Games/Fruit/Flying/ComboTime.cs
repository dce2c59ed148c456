using Fletchwise.Engine.Scenes;
using Fletchwise.Games.Fruit.Rules;

namespace Fletchwise.Games.Fruit.Flying;

/// <summary>What a pomegranate does: from its first hit on all fruits hang in the air, until it bursts.</summary>
public sealed class ComboTime : Component
{
    private FruitBehavior? ActiveComboPomegarante; // null: nothing holds the field
    private float ComboTimeEclipsed;

    public required FruitField Field { private get; init; }

    public void Hit(FruitBehavior fruit)
    {
        if (fruit.Pomegranate is not { } pomegranate) return;
        if (pomegranate.GetHitCount() == 0) (ActiveComboPomegarante, ComboTimeEclipsed) = (fruit, 0);
        pomegranate.Hit();
        if (pomegranate.GetHitCount() < GamingValues.ComboHitLimit) return;
        Field.Smash(fruit);
        End();
    }

    public void End()
    {
        ActiveComboPomegarante = null;
        foreach (var fruit in Field.Fruits) fruit.bMoveAlongTrajectory = true;
    }

    protected override void OnFrame()
    {
        if (ActiveComboPomegarante is not { } pomegranate) return;
        ComboTimeEclipsed += Clock.FrameSeconds;
        if (ComboTimeEclipsed > GamingValues.ComboHitTime)
        {
            End();
            Field.Smash(pomegranate);
            return;
        }

        // Also those that have just been shot.
        foreach (var fruit in Field.Fruits) fruit.bMoveAlongTrajectory = false;
    }
}
