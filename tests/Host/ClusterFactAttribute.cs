namespace Fletchwise.Host.Tests;

/// <summary>Needs a PostgreSQL, and takes its time: only where one is named.</summary>
public sealed class ClusterFactAttribute : FactAttribute
{
    public ClusterFactAttribute()
    {
        if (Database is null) Skip = "FLETCHWISE_DATABASE names no PostgreSQL: .ci/run starts one";
    }

    public static string? Database => Environment.GetEnvironmentVariable("FLETCHWISE_DATABASE");
}
