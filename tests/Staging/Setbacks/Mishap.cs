namespace Fletchwise.Staging.Setbacks;

/// <summary>What happens to a statement on its way to the records, or to its answer.</summary>
public enum Mishap
{
    /// <summary>The line breaks before it arrives.</summary>
    Unheard,

    /// <summary>The line breaks after it was done: whoever asked can't know.</summary>
    Untold,

    /// <summary>It vanishes, and neither side learns that the other is out of reach.</summary>
    Lost,

    /// <summary>Its answer vanishes in the same way.</summary>
    AnswerLost,

    /// <summary>It met another one, and has to be said again.</summary>
    Refused,

    /// <summary>The database is started anew.</summary>
    Ended,

    /// <summary>It was done, but whoever asked has died, and is started anew.</summary>
    Orphaned,
}
