/*
 * Plays the chosen days against a PostgreSQL, failing one statement after another through
 * EachStep.
 */
using Fletchwise.Staging.Online;
using Fletchwise.Staging.Setbacks;

namespace Fletchwise.Bench;

/// <summary>Lets each statement fail that two nodes give their PostgreSQL. FLETCHWISE_DATABASE names it.</summary>
public static class LostStatements
{
    public static void Run()
    {
        var database = Node.Database
            ?? throw new InvalidOperationException("FLETCHWISE_DATABASE names no PostgreSQL: scripts/postgres starts one");
        // Days with the same mishap share one country, which is begun once for them and disposed
        // before the next mishap's begins. So a day can meet what earlier days left.
        foreach (var days in EachStep.Chosen(Country.Names, Enum.GetValues<Mishap>()).GroupBy(static day => day.How))
        {
            using var country = Country.Begin(database, days.Key).GetAwaiter().GetResult();
            foreach (var (day, how) in days)
                EachStep.Fail($"{day}, {how}", step => country.Play(day, step).GetAwaiter().GetResult());
        }
    }
}
