namespace Fletchwise.Server.Pages;

/// <summary>What players agree to, in Chinese and English.</summary>
internal static class Papers
{
    /// <param name="name">"agreement" or "privacy"</param>
    public static Page Read(string name, bool inEnglish)
    {
        var file = $"{name}.{(inEnglish ? "en" : "zh")}.txt";
        using var stream = typeof(Papers).Assembly.GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"There is no paper '{file}'");
        var text = new byte[stream.Length];
        stream.ReadExactly(text);
        return new("text/plain; charset=utf-8", text);
    }
}
