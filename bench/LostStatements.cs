using Fletchwise.Staging.Online;
using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>
/// Lets each statement fail once that two nodes give their PostgreSQL, in each way in which one can. Whatever two players do
/// meanwhile has to end as if none had. FLETCHWISE_DATABASE names it.
/// </summary>
public static class LostStatements
{
    public static void Run()
    {
        var database = Node.Database
            ?? throw new InvalidOperationException("FLETCHWISE_DATABASE names no PostgreSQL: scripts/postgres starts one");
        foreach (var mishap in Enum.GetValues<Mishap>())
        {
            var days = Country.Names.Where(day => Asked.Concerns($"{mishap} {day}")).ToArray();
            if (days.Length == 0) continue;

            using var country = Country.Begin(database, mishap).GetAwaiter().GetResult();
            foreach (var day in days)
                EachStep.Fail($"{mishap} {day}", step => country.Play(day, step).GetAwaiter().GetResult());
        }
    }
}
