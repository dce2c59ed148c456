/*
 * Leafs through the gallery's control pages in each language and at three screen sizes, collecting
 * whatever doesn't fit. Misfits are gathered over all languages before the test fails, while
 * errors are checked after each one.
 */
using Fletchwise.Engine.Input;
using Fletchwise.Game;

namespace Fletchwise.Play.Tests.Gallery;

public sealed class ControlPagesTests
{
    private const int FirstPage = 7, Pages = 8;

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2532, 1170)]
    [InlineData(1024, 768)]
    public void EveryControlHasRoomInEveryLanguage(int width, int height)
    {
        var misfits = new List<string>();
        for (var language = 0; language < 3; language++)
        {
            using var game = new GameStage(new GameStart { IsStandalone = true, Language = language, GameType = FirstPage });
            game.Stage.Screen.Resize(width, height);
            game.Load("Gallery", FirstPage);
            for (var page = 0; page < Pages; page++)
            {
                // Each page gets half a second to settle and is measured before the key turns to
                // the next.
                game.Advance(0.5f);
                misfits.AddRange(Misfits.In(game.Stage));
                game.Stage.Input.Press(Key.Right);
                game.Stage.Input.Release(Key.Right);
            }

            Assert.Empty(game.Errors);
        }

        Assert.Equal("", string.Join('\n', misfits));
    }
}
