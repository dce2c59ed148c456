namespace Fletchwise.Engine.Animation;

/// <summary>A way from one state into another, open when all that it names holds.</summary>
public sealed class Change(string to)
{
    public string To { get; } = to;

    /// <summary>The call that it answers; null: it waits for none.</summary>
    public string? Call { get; init; }

    /// <summary>null: nothing is asked</summary>
    public Func<Parameters, bool>? When { get; init; }

    /// <summary>How much of the old state has to be over: 1 is its end.</summary>
    public float AfterProgress { get; init; }

    public float FadeSeconds { get; init; } = 0.15f;

    internal bool IsOpen(Parameters parameters, float progress)
        => progress >= AfterProgress && (Call is null || parameters.IsCalled(Call)) && (When is null || When(parameters));
}
