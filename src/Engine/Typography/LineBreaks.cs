namespace Fletchwise.Engine.Typography;

/// <summary>
/// Where a line may end. Chinese and Japanese break between any two letters, but for marks that cling to one side.
/// </summary>
public static class LineBreaks
{
    private const string NeverFirst =
        "、。，．・：；？！）」』】〕〉》〗〙”’…‥—～％ヽヾゝゞ々ーぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ!),.:;?]}%'\"";

    private const string NeverLast = "（「『【〔〈《〖〘“‘￥＄([{$'\"";

    private const string Particles = "をがはにでとのへもやかてら";

    public static bool IsAllowedBetween(char left, char right)
    {
        if (char.IsWhiteSpace(right) || char.IsLowSurrogate(right)) return false;
        if (left is ' ' or '\t' or '\u3000' or '\u200B') return true;
        if (left == '-' && char.IsLetter(right)) return true;
        if (NeverFirst.Contains(right) || NeverLast.Contains(left)) return false;
        // A number stays with what it counts.
        if (char.IsAsciiDigit(left) && IsCjk(right)) return false;
        return IsCjk(left) || IsCjk(right);
    }

    /// <summary>Whether Chinese or Japanese pause here, and a line may end.</summary>
    public static bool IsPause(char left, char right)
        => left is '、' or '。' or '，' or '；' or '：' or '！' or '？' && IsAllowedBetween(left, right);

    /// <summary>Whether a Japanese phrase ends here, with a particle, and a line may, too.</summary>
    public static bool IsPhraseEnd(char left, char right)
        => Particles.Contains(left) && (left == 'を' || right is < '\u3041' or > '\u309F') && IsAllowedBetween(left, right);

    /// <summary>Chinese and Japanese letters and marks; of rare ones, the first half.</summary>
    public static bool IsCjk(char letter) => letter
        is (>= '\u2E80' and < '\uA000') or (>= '\uF900' and <= '\uFAFF')
        or (>= '\uFF00' and <= '\uFFEF') or (>= '\uD840' and <= '\uD8BF');
}
