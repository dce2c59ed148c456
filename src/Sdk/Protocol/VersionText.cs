namespace ArclumeSDK.Protocol;

/// <summary>A controller's firmware version as it tells it itself, such as {V1.2.10}.</summary>
public static class VersionText
{
    public static bool IsValid(ReadOnlySpan<char> text)
    {
        text = text.Trim();
        if (!text.StartsWith("{V") || !text.EndsWith("}")) return false;

        var numbers = text[2..^1];
        var count = 0;
        foreach (var part in numbers.Split('.'))
        {
            if (!int.TryParse(numbers[part], out _)) return false;
            count++;
        }
        return count == 3;
    }
}
