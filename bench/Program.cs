using System.Reflection;

// A measurement is a static class of this project with a method Run. It is called by the name of its class.
var measurements = Assembly.GetExecutingAssembly().GetTypes()
    .Select(type => (type.Name, Run: type.GetMethod("Run", BindingFlags.Public | BindingFlags.Static, [])))
    .Where(measurement => measurement.Run is not null)
    .OrderBy(measurement => measurement.Name)
    .ToArray();

var chosen = measurements.Where(measurement => args.Contains(measurement.Name, StringComparer.OrdinalIgnoreCase)).ToArray();
if (chosen.Length == 0)
{
    Console.WriteLine($"Say what to measure: {string.Join(", ", measurements.Select(measurement => measurement.Name))}");
    return 1;
}

foreach (var (_, run) in chosen) run?.Invoke(null, null);
return 0;
