using Fletchwise.App.Sound;

namespace Fletchwise.App.Playing;

/// <summary>What a game is, for everybody who lists it, starts it or sums it up. The game's own room adds it.</summary>
public sealed record GameCard
{
    /// <summary>Of the game for one.</summary>
    public required int Number { get; init; }

    /// <summary>For two who take turns at this machine; null: it isn't played so</summary>
    public int? ForTwo { get; init; }

    /// <summary>Against somebody elsewhere; null: it isn't played so</summary>
    public int? Online { get; init; }

    /// <summary>For two who shoot at the same time, each with a controller; null: it isn't played so</summary>
    public TwoBows? TwoBows { get; init; }

    public required string Scene { get; init; }

    /// <summary>Of its later levels, where each has a scene of its own.</summary>
    public IReadOnlyList<string> LaterScenes { get; init; } = [];

    /// <summary>For developers; players read <see cref="Text"/>.</summary>
    public required string Name { get; init; }

    /// <summary>The key of its name.</summary>
    public required string Text { get; init; }

    /// <summary>With a gun in hand; null: the same name</summary>
    public string? TextForGuns { get; init; }

    /// <summary>In "Textures/GameIcon/", as content/Content.csproj calls it.</summary>
    public required string Picture { get; init; }

    /// <summary>With a gun in hand, as "art/duck"; null: the same picture</summary>
    public string? PictureForGuns { get; init; }

    /// <summary>How results write its name.</summary>
    public int LanguageType { get; init; } = 1;

    public bool IsForBows { get; init; } = true;

    public bool IsForGuns { get; init; }

    /// <summary>Its sessions are summed up under its name and picture.</summary>
    public bool HasSummary { get; init; } = true;

    /// <summary>The best level that a player has passed is kept.</summary>
    public bool HasLevels { get; init; }

    /// <summary>The back key leads home.</summary>
    public bool EndsWithBackKey { get; init; } = true;

    /// <summary>The rules, a text for each page; empty: the game explains itself</summary>
    public IReadOnlyList<int> Rules { get; init; } = [];

    /// <summary>Of the game for two, here or online.</summary>
    public IReadOnlyList<int> RulesForTwo { get; init; } = [];

    /// <summary>How an invitation calls it; null: nobody is invited to it</summary>
    public string? Invitation { get; init; }

    /// <summary>Called out at its start, in the edition for operators; null: nothing is</summary>
    public Action<AudioMgr>? Voice { get; init; }

    public string PicturePath => "Textures/GameIcon/" + Picture;

    public string PictureNow => GlobalData.IsGun ? PictureForGuns ?? PicturePath : PicturePath;

    /// <summary>In the player's hands now.</summary>
    public string TextNow => GlobalData.IsGun ? TextForGuns ?? Text : Text;

    public bool IsPlayedIn(string scene) => scene == Scene || LaterScenes.Contains(scene) || IsForTwoBows(scene);

    /// <summary>Two shoot there at the same time.</summary>
    public bool IsForTwoBows(string scene) => scene == TwoBows?.Scene || scene == TwoBows?.SceneByCamera;

    public bool IsFor(DeviceMode device) => device == DeviceMode.Gun ? IsForGuns : IsForBows;

    /// <summary>It runs now, whichever door led there.</summary>
    public void Begin() => GameMgr.gameType = GlobalData.singlePlayerGameType = Number;

    /// <summary>The same for a small game, with the record of what its player reaches.</summary>
    /// <param name="tells">what the log says of points that are sent</param>
    public UserGameAnalyse1 Begin(Func<int, string> tells)
    {
        Begin();
        return UserGameAnalyse1.CreateWhenGameStartAndReturn(Number, tells);
    }

    public PKMatchType MatchOf(int gameType)
        => gameType == Online ? PKMatchType.OnlinePK : gameType == ForTwo ? PKMatchType.LocalPK : PKMatchType.None;

    public IReadOnlyList<int> RulesOf(int gameType) => gameType == Number ? Rules : RulesForTwo;
}
