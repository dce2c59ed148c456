using System.Numerics;
using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Navigation;

namespace Fletchwise.Games.Hunt.Animals;

/// <summary>Carries a wolf through the air to a place before the hunter, also one that dies on the way.</summary>
internal sealed class WolfLeap(Wolf wolf, Agent agent, float restingOffset)
{
    private Vector3 from, to, hunter;

    public void TakeOff(Vector3 hunterPosition, float landMetersBefore)
    {
        from = wolf.Transform.Position;
        hunter = hunterPosition with { Y = from.Y };
        to = hunter + (from - hunter).Level() * landMetersBefore;
    }

    /// <param name="share">of the way, from 0 to 1</param>
    public void Fly(float share, float height) => Put(Vector3.Lerp(from, to, share), 2 * share * (1 - share) * height);

    public void Land() => Put(to, 0);

    private void Put(Vector3 place, float height)
    {
        agent.Offset = restingOffset + height;
        wolf.Transform.Position = place + new Vector3(0, height * wolf.Transform.LocalScale.Y, 0);
        if ((hunter - place).Level() is var way && way != Vector3.Zero) wolf.Transform.Rotation = Rotation.Look(way);
    }
}
