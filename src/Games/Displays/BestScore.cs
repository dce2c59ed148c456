using Fletchwise.App.Accounts;
using Fletchwise.App.Texts;

namespace Fletchwise.Games.Displays;

/// <summary>What the player has reached at the target, at whichever distance it was the most.</summary>
public static class BestScore
{
    public const string Key = "home_best";

    /// <summary>For the text of <see cref="Key"/>; null: nothing yet</summary>
    public static object[]? Arguments
    {
        get
        {
            if (LoginMgr.myUserInfo.timeLimitGameScores is not { Count: > 0 } scores) return null;
            var (distance, score) = scores.MaxBy(static best => best.Value);
            return [Rings.Write(score), distance];
        }
    }
}
