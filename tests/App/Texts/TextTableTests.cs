/*
 * Keeps the language tables in step with each other and with the source code. One part compares
 * the tables pair by pair; the other searches the game's source files with the patterns at the end
 * of the class and reports keys that have no text. The patterns decide what is seen, so a new way
 * of passing a key needs one of its own. The tables come from the resources beside the tests, the
 * sources from the folder above that holds the solution.
 */
using System.Text.RegularExpressions;
using Fletchwise.App.Texts;

namespace Fletchwise.App.Tests.Texts;

public sealed partial class TextTableTests
{
    private static readonly TextTable Chinese = Read("TextAutoLanguage2/cn");
    private static readonly TextTable English = Read("TextAutoLanguage2/en");
    private static readonly TextTable Japanese = Read("TextAutoLanguage2/Japan");
    private static readonly TextTable Numbers = Read("TextAutoLanguage/LanguageDefault");

    /// <summary>Side by side: the same keys in the same order, with the same places to fill.</summary>
    [Theory]
    [InlineData("TextAutoLanguage2/cn", "TextAutoLanguage2/en")]
    [InlineData("TextAutoLanguage2/cn", "TextAutoLanguage2/Japan")]
    [InlineData("TextAutoLanguage/LanguageDefault", "TextAutoLanguage/LanguageEnglish")]
    [InlineData("TextAutoLanguage/LanguageDefault", "TextAutoLanguage/LanguageJapan")]
    public void EveryLanguageSaysTheSame(string chinesePath, string otherPath)
    {
        var (chinese, other) = (Read(chinesePath), Read(otherPath));

        // What has a Chinese text for its key needs a row there only where players are to read something else.
        Assert.Equal(KeysOf(chinese), KeysOf(other));
        foreach (var key in other.Keys)
        {
            // A Chinese key without a row in the Chinese table is its own text, so its places are
            // taken from the key itself.
            Assert.Equal(PlacesIn(chinese.Find(key) ?? key), PlacesIn(other.Of(key)));
            // text0 is the text for number 0, which is meant to be empty.
            Assert.True(key == "text0" || !string.IsNullOrWhiteSpace(other.Of(key)), $"'{key}' is empty in {otherPath}.");
        }

        // Where keeps the order of the table, so the comparison above covers order as well as
        // content.
        static IEnumerable<string> KeysOf(TextTable table) => table.Keys.Where(key => key != "text0" && !IsChinese(key));
    }

    /// <summary>
    /// The theory above leaves Chinese keys out when it compares keys, so one that is translated
    /// into a single language would pass there.
    /// </summary>
    [Fact]
    public void ChineseKeysAreTranslatedIntoBothOthers()
        => Assert.Equal(English.Keys.Where(IsChinese), Japanese.Keys.Where(IsChinese));

    [Fact]
    public void EveryTextThatTheGameAsksForIsThere()
    {
        // Gathered over all files, so that one run names each missing text with its file.
        var missing = new List<string>();
        foreach (var file in SourceFiles())
        {
            var code = File.ReadAllText(file);
            // Three kinds of use are looked up: named keys, Chinese messages, which need an
            // English row, and numbers, where SetText(17) asks for text17.
            missing.AddRange(KeysIn(code).Where(key => !IsKnown(key))
                .Concat(Named(ChineseKeyCalls(), code).Where(key => English.Find(key) is null))
                .Concat(Named(NumberUses(), code).Select(number => "text" + number).Where(key => Numbers.Find(key) is null))
                .Select(key => $"{Path.GetFileName(file)}: {key}"));
        }

        Assert.Empty(missing);
    }

    /// <summary>What is passed as a key, and whatever else is spelled like one: keys also stand in lists and choices.</summary>
    private static IEnumerable<string> KeysIn(string code)
    {
        // A family is the start of a key, such as "common_" from "common_back". A misspelled
        // "common_bak" anywhere in the code is thereby taken for a key and reported.
        var families = Chinese.Keys.Select(FamilyOf).OfType<string>().ToHashSet();
        return Named(KeyUses(), code).Concat(Literals().Matches(code).Select(literal => literal.Value)
            .Where(text => FamilyOf(text) is { } family && families.Contains(family)));
    }

    private static IEnumerable<string> Named(Regex use, string code) => use.Matches(code).Select(found => found.Groups[1].Value);

    // A key in Chinese is its own text there, and a number names a text, too. The code may complete the beginning of a key.
    private static bool IsKnown(string key) => (IsChinese(key) ? English : Chinese).Find(key) is not null
        || (char.IsAsciiDigit(key[0]) && Numbers.Find("text" + key) is not null)
        || (key[^1] is '_' or '-' && Chinese.Keys.Any(known => known.StartsWith(key)));

    /// <summary>
    /// IndexOfAny gives -1 without a sign and 0 for a leading one; neither makes a family, nor does
    /// a text with spaces.
    /// </summary>
    private static string? FamilyOf(string key)
        => key.IndexOfAny(['_', '-']) is > 0 and var end && !key.Contains(' ') ? key[..(end + 1)] : null;

    /// <summary>
    /// Judged by the first character alone, so the key must not be empty.
    /// </summary>
    private static bool IsChinese(string key) => key[0] > '\u2E80';

    /// <summary>
    /// Distinct and sorted, because a translation may repeat places or put them in another order.
    /// </summary>
    private static IEnumerable<string> PlacesIn(string text)
        => Places().Matches(text).Select(place => place.Value).Distinct().Order();

    private static TextTable Read(string path)
        => new(File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "resources", path + ".json")));

    private static IEnumerable<string> SourceFiles()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        // Climbs until the solution file is found; above the topmost folder Parent is null, which
        // ends the search with an exception.
        while (!File.Exists(Path.Combine(root.FullName, "Fletchwise.slnx")))
            root = root.Parent ?? throw new DirectoryNotFoundException("These tests run in a folder below the sources.");
        // Sources outside these folders are not searched, and a folder that is missing makes
        // EnumerateFiles throw.
        return new[] { "App", "Device", "Game", "Games", "Menus", "Ui" }.Select(room => Path.Combine(root.FullName, "src", room))
            .SelectMany(room => Directory.EnumerateFiles(room, "*.cs", SearchOption.AllDirectories));
    }

    /// <summary>
    /// The closing brace is left out, so {0:00} and {0} count as the same place.
    /// </summary>
    [GeneratedRegex(@"\{\d+")] private static partial Regex Places();

    /// <summary>
    /// The key must be group 1, which is what Named reads. Declarations with "const string " before
    /// the name are passed over.
    /// </summary>
    [GeneratedRegex(
        """"(?:GetTextByKey\(|SetTextKey\(|Refuse\(|Complaints\.Tell\(|(?<!const string )\b(?:\w*[tT]extKey|Key)\s*=\s*)"([^"]+)"""")]
    private static partial Regex KeyUses();

    [GeneratedRegex(""""GetTextByCNKey\("([^"]+)"""")] private static partial Regex ChineseKeyCalls();

    [GeneratedRegex(@"(?:SetText\(|TextAutoLanguage\.GetText\(|textID = )(\d+)")] private static partial Regex NumberUses();

    // Up to a place that the code fills.
    [GeneratedRegex(""""(?<=")[^"\\\r\n{]+"""")] private static partial Regex Literals();
}
