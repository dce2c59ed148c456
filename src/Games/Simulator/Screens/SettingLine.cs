/*
 * Lays out one setting as a row: a symbol, its words, and the control that the owner passes in.
 * The words take the width that is left, which pushes the control to the right.
 */
using Fletchwise.Engine.Canvases;
using Fletchwise.Ui.Elements;
using Fletchwise.Ui.Look;

namespace Fletchwise.Games.Simulator.Screens;

/// <summary>What can be set, and the control that sets it on the right.</summary>
internal sealed class SettingLine : Section
{
    private const float LeastUnits = 84;

    private readonly Symbol symbol = new() { Icon = Icons.Settings, Size = 36, Tone = Tone.Soft };

    /// <summary>
    /// Kept in the symbol itself, so an owner can change it after the row is built, as the sound
    /// lines do.
    /// </summary>
    public required Icon Icon { get => symbol.Icon; set => symbol.Icon = value; }

    public required string Key { get; init; }

    /// <summary>null: its name says it all</summary>
    public string? DetailKey { get; init; }

    public required Element Control { get; init; }

    /// <summary>
    /// Without a detail the row is 84 units high; with one, the height is left open for both texts.
    /// </summary>
    protected override Element Build() => new Row
    {
        Height = DetailKey is null ? LeastUnits : null, Spacing = 24,
        Children =
        [
            symbol,
            new Column
            {
                Share = 1, Spacing = 4,
                Children = DetailKey is null
                    ? [new Strong { Key = Key }]
                    : [new Strong { Key = Key }, new Body { Key = DetailKey, Tone = Tone.Soft }],
            },
            Control,
        ],
    };
}
