namespace Fletchwise.Menus.Social;

/// <summary>How a list tells who is online.</summary>
public enum OnlineSign
{
    None,

    /// <summary>A dot for those who are; the others have words that say since when they are not.</summary>
    Dot,

    /// <summary>Words for everybody.</summary>
    Words,
}
