namespace Fletchwise.Games.Simulator.Kit;

/// <summary>How a screen of the room is opened, covered and put away.</summary>
public sealed record SOUIViewConfig
{
    /// <summary>At most one is open: opening it again brings it to the top.</summary>
    public bool unique { get; init; } = true;

    public required string viewName { get; init; }

    public UIViewLayer viewLayer { get; init; } = UIViewLayer.Base;

    public UIViewCacheScheme cacheScheme { get; init; }

    /// <summary>The path of its template.</summary>
    public string assetName => "Prefabs/UI/" + viewName;

    /// <summary>Nothing below it is seen, but for those that are always up to date.</summary>
    public bool coverScreen { get; init; }

    /// <summary>It stays in sight below others, and hears at once what is new.</summary>
    public bool alwaysUpdate { get; init; }
}
