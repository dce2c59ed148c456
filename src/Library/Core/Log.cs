namespace Lu;

public sealed class Log
{
    /// <summary>Takes every diagnostic line of the library.</summary>
    public static Action<string> Func { get; set; } = Console.WriteLine;
}
