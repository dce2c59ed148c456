namespace Fletchwise.Engine.Scenes;

/// <summary>
/// A static value of which every stage has its own, so that several games can run in one process.
/// </summary>
/// <param name="make">gives the first value, and another one whenever that is null or was destroyed</param>
public sealed class Slot<T>(Func<T> make)
{
    private readonly int index = Stage.NewSlot();

    /// <summary>Of the stage that is running.</summary>
    public ref T Value
    {
        get
        {
            ref var place = ref Stage.Current.SlotAt(index);
            var cell = (Cell?)place;
            if (cell is null) place = cell = new Cell { Value = make() };
            else if (cell.Value is null or Living { IsDestroyed: true }) cell.Value = make();
            return ref cell.Value;
        }
    }

    private sealed class Cell
    {
        public required T Value;
    }
}
