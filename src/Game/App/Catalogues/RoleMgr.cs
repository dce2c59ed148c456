using System.Runtime.CompilerServices;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Network;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;
using Fletchwise.Game.App.Accounts;

namespace Fletchwise.Game.App.Catalogues;

/// <summary>The faces of players, and the names of those who play without an account.</summary>
public static class RoleMgr
{
    public const int NullAvatarID = int.MinValue;
    private const int FirstNumberedAvatar = 7;

    public static readonly IReadOnlyList<string> roleNames = ["Leon", "Kaya", "Fern", "Amara", "Iris", "Otto"];

    private static readonly Dictionary<string, Sprite> remoteAvatarMap = [];

    // Rows of lists are used again: a face that arrives late must not land on another player.
    private static readonly ConditionalWeakTable<Image, string> Awaited = [];

    public static int roleCount => roleNames.Count;

    public static bool IsRoleAvatar(int id) => id >= 1 && id <= roleCount;

    public static int GetAvatarListLen() => 31;

    /// <summary>Shows the face and gives back the name: of a role, or of the player who is signed in.</summary>
    /// <param name="coroutineStarter">loads a picture from the net; null: the image itself</param>
    public static string GetRoleInfo(int id, Image image, Component? coroutineStarter = null)
    {
        SetAvatarToImage(image, id, LoginMgr.myUserInfo.avatarUrl, coroutineStarter);
        return NameOf(id);
    }

    /// <summary>Of a role, or of the player who is signed in.</summary>
    public static string NameOf(int id) => IsRoleAvatar(id) ? roleNames[id - 1] : LoginMgr.myUserInfo.nickname;

    /// <summary>Where the picture of a face lies that came with the game.</summary>
    public static string AvatarPath(int avatarID)
        => "Textures/Avatar/" + (avatarID < FirstNumberedAvatar ? $"Player{avatarID}" : $"{avatarID - FirstNumberedAvatar}");

    /// <param name="avatarID">less than 0: the picture at <paramref name="avatarUrl"/>; <see cref="NullAvatarID"/>: none</param>
    /// <param name="coroutineStarter">loads a picture from the net; null: the image itself</param>
    public static void SetAvatarToImage(Image image, int avatarID, string avatarUrl, Component? coroutineStarter = null)
    {
        if (!image.Exists()) return;
        Awaited.Remove(image);
        if (avatarID == NullAvatarID) image.Sprite = null;
        else if (avatarID < 0) (coroutineStarter ?? image).Start(LoadAvatar(avatarUrl, image));
        else image.Sprite = Stage.Current.Resources.Sprite(AvatarPath(avatarID));
    }

    public static IEnumerator<Wait> LoadAvatar(string url, Image image)
    {
        image.Sprite = remoteAvatarMap.GetValueOrDefault(url);
        if (url == "" || image.Sprite is not null) yield break;

        Awaited.AddOrUpdate(image, url);
        var reply = Http.GetTexture(url);
        yield return Wait.For(reply);

        if (reply.Texture is not { } texture)
        {
            Stage.Current.Log.Warning($"A player's picture could not be loaded: {reply.Failure}");
            yield break;
        }

        remoteAvatarMap[url] = texture;
        if (image.Exists() && Awaited.TryGetValue(image, out var awaited) && awaited == url) image.Sprite = texture;
    }
}
