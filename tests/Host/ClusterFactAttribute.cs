using System.Runtime.CompilerServices;

namespace Fletchwise.Host.Tests;

/// <summary>Needs a PostgreSQL, and takes its time: only where one is named.</summary>
public sealed class ClusterFactAttribute : FactAttribute
{
    public ClusterFactAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1) : base(file, line)
    {
        if (Database is null) Skip = "FLETCHWISE_DATABASE names no PostgreSQL: .ci/run starts one";
    }

    public static string? Database => Environment.GetEnvironmentVariable("FLETCHWISE_DATABASE");
}
