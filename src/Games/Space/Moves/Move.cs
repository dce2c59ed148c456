using System.Numerics;
using Fletchwise.Engine.Maths;

namespace HyperspaceGame;

/// <summary>Where the targets of an order start, and the way that they take from there.</summary>
public abstract class Move
{
    protected const int RamdomNum = 200;

    private const float GridColumn = 20, GridRow = 15, GridShare = 0.7f;

    private readonly List<IMoved> _setList = []; // those of the order that have their place

    public abstract MoveType Type { get; }

    protected virtual int Tries => RamdomNum;

    /// <summary>Whether targets start beside each other; otherwise only what has to be seen counts.</summary>
    protected virtual bool KeepsApart => true;

    /// <summary>Whether a place is looked for row by row when chance has found none.</summary>
    protected virtual bool SearchesGrid => false;

    /// <summary>Gives the targets of a new order their places.</summary>
    public void SetGo(IReadOnlyList<IMoved> targets, Field field, Dice dice)
    {
        _setList.Clear();
        Begin(dice);
        for (var i = 0; i < targets.Count; i++)
        {
            targets[i].SetPos(PlaceFor(targets[i], i, targets.Count, field, dice));
            _setList.Add(targets[i]);
        }
    }

    /// <param name="start">where the target was placed</param>
    /// <param name="share">of its time that has passed</param>
    public virtual Vector2 At(Vector2 start, float share) => start;

    /// <summary>What is the same for a whole order.</summary>
    protected virtual void Begin(Dice dice) { }

    /// <param name="index">of the target in its order</param>
    /// <param name="isFirst">nothing was drawn for it yet</param>
    protected abstract Vector2 Draw(Field field, Dice dice, float radius, int index, bool isFirst);

    /// <summary>Whether two targets would share the lane that they move in.</summary>
    /// <param name="room">how far apart they have to be</param>
    protected virtual bool SharesLane(Vector2 place, Vector2 other, float room, int count) => false;

    private Vector2 PlaceFor(IMoved target, int index, int count, Field field, Dice dice)
    {
        var radius = target.Radius;
        var place = Draw(field, dice, radius, index, isFirst: true);
        for (var left = Tries; left > 0; left--)
        {
            if (IsFree(place)) return place;
            if (left == 1 && SearchesGrid && FindInGrid() is { } found) return found;
            place = Draw(field, dice, radius, index, isFirst: false);
        }

        // On a narrow canvas there may be no place at all: the game goes on all the same.
        for (var more = KeepsApart ? RamdomNum : 0; more > 0 && field.IsUIBlock(radius, place, Type); more--)
            place = Draw(field, dice, radius, index, isFirst: false);
        return place;

        bool IsFree(Vector2 at) => !field.IsUIBlock(radius, at, Type) && !(KeepsApart && CheckOverLap(radius, at, count));

        Vector2? FindInGrid()
        {
            var most = field.Size / 2 * GridShare;
            for (var x = 0f; x <= most.X; x += GridColumn)
                for (var y = 0f; y < most.Y; y += GridRow)
                    foreach (var at in (ReadOnlySpan<Vector2>)[new(x, y), new(x, -y), new(-x, y), new(-x, -y)])
                        if (IsFree(at)) return at;
            return null;
        }
    }

    private bool CheckOverLap(float radius, Vector2 place, int count)
    {
        foreach (var other in _setList)
        {
            var room = radius + other.Radius;
            if (Vector2.Distance(place, other.Origin) <= room || SharesLane(place, other.Origin, room, count)) return true;
        }

        return false;
    }
}
