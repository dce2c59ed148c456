namespace Fletchwise.App.Catalogues;

/// <summary>A bow or an arrow that the game offers.</summary>
public record DeviceConfig
{
    public const int Bow = 1;
    public const int Arrow = 2;

    public required int id { get; init; }
    public required int model { get; init; }

    /// <summary><see cref="Bow"/> or <see cref="Arrow"/>.</summary>
    public required int type { get; init; }

    /// <summary>Number of a text.</summary>
    public required int name { get; init; }

    /// <summary>Number of a text.</summary>
    public required int detail { get; init; }

    public required int difficulty { get; init; }
}
