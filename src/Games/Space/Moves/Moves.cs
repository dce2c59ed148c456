/*
 * Makes a new Move on each call, as a Move keeps the state of its current order; a type without a
 * case gets Stay.
 */
namespace HyperspaceGame;

public static class Moves
{
    public static Move Of(MoveType type) => type switch
    {
        MoveType.LeftToRight => new LeftToRight(),
        MoveType.RightToLeft => new RightToLeft(),
        MoveType.RelativeHor => new RelativeHor(),
        MoveType.RelativeVet => new RelativeVet(),
        MoveType.Diagonal => new Diagonal(),
        MoveType.W => new W(),
        MoveType.W2 => new W2(),
        MoveType.HOR => new HOR(),
        MoveType.VET => new VET(),
        MoveType.ROT => new ROT(),
        _ => new Stay(),
    };
}
