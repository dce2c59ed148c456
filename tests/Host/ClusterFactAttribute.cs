using System.Runtime.CompilerServices;
using Fletchwise.Staging.Online;

namespace Fletchwise.Host.Tests;

/// <summary>Needs a PostgreSQL, and takes its time: only where one is named.</summary>
public sealed class ClusterFactAttribute : FactAttribute
{
    public ClusterFactAttribute([CallerFilePath] string? file = null, [CallerLineNumber] int line = -1) : base(file, line)
    {
        if (Node.Database is null) Skip = "FLETCHWISE_DATABASE names no PostgreSQL: .ci/run starts one";
    }
}
