/*
 * Checks that texts and pictures on a stage follow LanguageSwitch. Most tests use Show to put a
 * graphic and its language component on one object, switch the language and read the graphic
 * again. Each test has its own Stage, which begins in Chinese.
 */
using System.Numerics;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.App.Tests.Texts;

public sealed class LanguageTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Without an argument the place {0} stays visible, number 0 gives an empty text, and a
    /// language outside the known ones, here 7, falls back to Chinese.
    /// </summary>
    [Theory]
    [InlineData(17, "", LanguageEnum.English, "Disconnect")]
    [InlineData(115, "3", LanguageEnum.Japan, "第 3 セット")]
    [InlineData(115, "", LanguageEnum.Japan, "第 {0} セット")]
    [InlineData(0, "", LanguageEnum.English, "")]
    [InlineData(305, "", (LanguageEnum)7, "简体中文")]
    public void ANumberIsWrittenInTheLanguage(int number, string argument, LanguageEnum language, string expected)
    {
        // An empty string in the data means no arguments at all, not one empty argument.
        var element = new TextAutoLanguage { textID = number, textFormatArgs = argument.Length == 0 ? [] : [argument] };
        var text = Show(new Text(), element);

        LanguageSwitch.To(language);

        Assert.Equal(expected, text.Content);
    }

    [Fact]
    public void SizeGoesBackBetweenLanguagesAndLineSpacingStays()
    {
        // English is listed twice and the first entry counts, so 30 and not 10. Chinese has no
        // entry and returns to the 40 that the text had at the start.
        var text = Show(new Text { FontSize = 40 }, new TextAutoLanguage2
        {
            textKey = "common_back",
            languageFontSizes = [new(LanguageEnum.English, 30, 1.2f), new(LanguageEnum.English, 10)],
        });
        Assert.Equal(("返回", 40), (text.Content, text.FontSize));

        LanguageSwitch.To(LanguageEnum.English);
        Assert.Equal(("Back", 30, 1.2f), (text.Content, text.FontSize, text.LineSpacing));

        LanguageSwitch.To(LanguageEnum.Chinese);
        // The size is restored, but the 1.2 set for English remains.
        Assert.Equal(("返回", 40, 1.2f), (text.Content, text.FontSize, text.LineSpacing));
    }

    [Fact]
    public void ASwitchReachesAllThatLivesAndTheNextStart()
    {
        var broken = Show(new Text { Content = "old" }, new TextAutoLanguage2 { textKey = "no such key" });
        var fine = Show(new FineText(), new TextAutoLanguage2 { textKey = "game_challenge_pk_score", textFormatArgs = [7] });
        var gone = Show(new Text(), new TextAutoLanguage2 { textKey = "common_back" });
        gone.GameObject.Destroy();
        // Lets the destruction take effect. The error count is read after this, so errors from the
        // first showing are not counted below.
        stage.Advance(0.1f);
        var (errors, heard) = (stage.Log.ErrorCount, new List<string>());
        // Records the text at the moment of the event: "Score 7" in English proves that the
        // elements change before listeners are told.
        TextAutoLanguage2.OnLanguageChanged += language => heard.Add($"{language} {fine.Content}");

        LanguageSwitch.To(LanguageEnum.English);

        Assert.Equal(["English Score 7"], heard);
        // The unknown key costs one more error and leaves the old text, without keeping the other
        // element from changing.
        Assert.Equal(("old", errors + 1), (broken.Content, stage.Log.ErrorCount));
        Assert.Equal("返回", gone.Content);
        Assert.Equal(1, stage.Store.Whole("Language"));
    }

    [Fact]
    public void ChineseMessagesAreTranslatedWhereTheyCanBe()
    {
        // In Chinese the message is its own text; in another language one without a translation
        // comes back unchanged.
        Assert.Equal("保存成功", TextAutoLanguage2.GetTextByCNKey("保存成功"));
        LanguageSwitch.To(LanguageEnum.English);
        Assert.Equal("Saved", TextAutoLanguage2.GetTextByCNKey("保存成功"));
        Assert.Equal("服务器升级中", TextAutoLanguage2.GetTextByCNKey("服务器升级中"));
    }

    [Fact]
    public void APictureWithoutTheLanguageShowsTheFirst()
    {
        var (chinese, japanese) = (new VectorSprite("<svg/>"), new VectorSprite("<svg/>"));
        var element = new ImageAutoLanguage
        {
            resetSize = true,
            languageImages = [new(LanguageEnum.Chinese, chinese, new(10, 20)), new(LanguageEnum.Japan, japanese, new(30, 40))],
        };
        var picture = Show(new Image(), element);

        // Japanese comes first so that the fallback shows as a change, from 30 by 40 back to 10 by
        // 20.
        LanguageSwitch.To(LanguageEnum.Japan);
        Assert.Equal((japanese, new Vector2(30, 40)), (picture.Sprite, picture.Rect.Size));
        LanguageSwitch.To(LanguageEnum.English);
        Assert.Equal((chinese, new Vector2(10, 20)), (picture.Sprite, picture.Rect.Size));
    }

    /// <summary>
    /// The component needs the stage to advance before it has filled the graphic, so the returned
    /// graphic is ready to be compared.
    /// </summary>
    private T Show<T>(T graphic, Component element) where T : Graphic
    {
        _ = new GameObject("Element", new RectTransform()) { With = [graphic, element] };
        stage.Advance(0.1f);
        return graphic;
    }
}
