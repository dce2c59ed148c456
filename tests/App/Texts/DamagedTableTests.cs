/*
 * Checks that a failed change of language throws and leaves the texts, the current language and
 * the stored choice as they were. A temporary folder serves as the content folder: its Chinese
 * table is whole, the English one lacks its closing brace, and there is none for Japanese.
 */
using Fletchwise.App.Texts;
using Fletchwise.Engine.Application;
using Fletchwise.Engine.Logging;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Tests.Texts;

public sealed class DamagedTableTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ALanguageThatCantBeReadChangesNothing()
    {
        Write("cn", """{ "hello": "你好" }""");
        Write("en", """{ "hello": "Hello" """);
        var log = new Log();
        using var stage = new Stage(log: log, installation: new Installation(log) { ContentFolder = folder });
        // Shows that Chinese works before the failures, so that the same lookup afterwards means
        // something.
        Assert.Equal("你好", TextAutoLanguage2.GetTextByKey("hello"));

        // ThrowsAny, because a broken table and a missing one need not fail with the same
        // exception type.
        Assert.ThrowsAny<Exception>(() => TextAutoLanguage2.ChangeLanguage(LanguageEnum.English));
        Assert.ThrowsAny<Exception>(() => TextAutoLanguage2.ChangeLanguage(LanguageEnum.Japan));

        Assert.Equal("你好", TextAutoLanguage2.GetTextByKey("hello"));
        // A failed language left in the store would be carried into the next start.
        Assert.Equal((LanguageEnum.Chinese, 0), (TextAutoLanguage2.GetLanguage(), stage.Store.Whole("Language")));
        Assert.Throws<MissingTextException>(() => TextAutoLanguage2.GetTextByKey("bye"));
    }

    private void Write(string language, string json)
    {
        Directory.CreateDirectory(Path.Combine(folder, "TextAutoLanguage2"));
        File.WriteAllText(Path.Combine(folder, "TextAutoLanguage2", language + ".json"), json);
    }
}
