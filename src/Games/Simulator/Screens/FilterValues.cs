/*
 * Lays out one button for each entry in rows that fill from left to right, and reports the index
 * of the one that is hit through Choose. It keeps no choice itself: Chosen only decides which
 * button bears the check mark.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Controls;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>All values of a filter, as large as there is room.</summary>
internal sealed class FilterValues : Section
{
    private const int MostInAColumn = 6;

    public required Entry[] Entries { get; init; }

    public required int Chosen { get; init; }

    public required Action<int> Choose { get; init; }

    protected override Element Build()
    {
        // Rounded up, so that no column gets more than six: 13 entries give 18 / 6 = 3 columns and
        // five rows, the last with one button. Entries must not be empty, since Chunk throws on a
        // size of 0.
        var columns = (Entries.Length + MostInAColumn - 1) / MostInAColumn;
        return new Column
        {
            Spacing = 20,
            Children = [.. Enumerable.Range(0, Entries.Length).Chunk(columns).Select(row => new Row
            {
                Share = 1, IsEven = true, Stretches = true, Children = [.. row.Select(Value)],
            })],
        };
    }

    private Button Value(int number)
    {
        var (entry, icon) = (Entries[number], number == Chosen ? Icons.Check : null);
        return entry.Key is { } key
            ? new Button { Key = key, IsSmall = true, Icon = icon, Clicked = () => Choose(number) }
            : new Button { Text = entry.Text ?? "", IsSmall = true, Icon = icon, Clicked = () => Choose(number) };
    }
}
