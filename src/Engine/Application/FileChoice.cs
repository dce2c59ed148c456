using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Application;

/// <summary>The player looks for a file; a sequence can wait for the end of it.</summary>
public sealed class FileChoice(Task<string?> choice) : IOperation
{
    public bool IsDone => choice.IsCompleted;

    /// <summary>null: none was chosen, or not yet</summary>
    public string? Path => choice.IsCompletedSuccessfully ? choice.Result : null;
}
