using System.Runtime.CompilerServices;
using Fletchwise.App.Accounts;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Canvases;
using Fletchwise.Engine.Scenes;
using Fletchwise.Ui.Elements;

namespace Fletchwise.App.Catalogues;

/// <summary>The faces of players, and the names of those who play without an account.</summary>
public static class RoleMgr
{
    /// <summary>No face at all.</summary>
    public const int NullAvatarID = int.MinValue;

    public const int roleCount = 6;

    private const int FirstNumberedAvatar = 7;

    // Rows of lists are used again: a face that arrives late must not land on another player.
    private static readonly ConditionalWeakTable<Image, string> Awaited = [];

    /// <summary>In the player's language, from role 1 on.</summary>
    public static IEnumerable<string> roleNames => Enumerable.Range(1, roleCount).Select(NameOf);

    public static bool IsRoleAvatar(int id) => id is >= 1 and <= roleCount;

    public static int GetAvatarListLen() => 31;

    /// <summary>Shows the face and gives back the name: of a role, or of the player who is signed in.</summary>
    /// <param name="coroutineStarter">loads a picture from the net; null: the image itself</param>
    public static string GetRoleInfo(int id, Image image, Component? coroutineStarter = null)
    {
        SetAvatarToImage(image, id, LoginMgr.myUserInfo.avatarUrl, coroutineStarter);
        return NameOf(id);
    }

    /// <summary>Of a role, or of the player who is signed in.</summary>
    public static string NameOf(int id)
        => IsRoleAvatar(id) ? TextAutoLanguage2.GetTextByKey($"role_name_{id}") : LoginMgr.myUserInfo.nickname;

    /// <summary>Where the picture of a face lies that came with the game.</summary>
    private static string AvatarPath(int avatarID)
        => "Textures/Avatar/" + (avatarID < FirstNumberedAvatar ? $"Player{avatarID}" : $"{avatarID - FirstNumberedAvatar}");

    /// <param name="avatarID">less than 0: the picture at <paramref name="avatarUrl"/>; <see cref="NullAvatarID"/>: none</param>
    /// <param name="coroutineStarter">loads a picture from the net; null: the image itself</param>
    public static void SetAvatarToImage(Image image, int avatarID, string avatarUrl, Component? coroutineStarter = null)
    {
        if (!image.Exists()) return;
        Awaited.Remove(image);
        if (avatarID >= 0) image.Sprite = Stage.Current.Resources.Sprite(AvatarPath(avatarID));
        else LoadAvatar(avatarID == NullAvatarID ? "" : avatarUrl, image, coroutineStarter);
    }

    /// <summary>As <see cref="SetAvatarToImage"/>, for screens written in elements.</summary>
    public static void SetAvatarToFace(Face face, int avatarID, string avatarUrl)
    {
        face.Path = AvatarPath(Math.Max(avatarID, 0));
        face.Address = avatarID is < 0 and not NullAvatarID ? avatarUrl : null;
    }

    public static void LoadAvatar(string url, Image image, Component? coroutineStarter = null)
    {
        image.Sprite = null;
        if (url == "") return;
        Awaited.AddOrUpdate(image, url);
        PictureCache.Load(url, coroutineStarter ?? image, picture =>
        {
            if (image.Exists() && Awaited.TryGetValue(image, out var awaited) && awaited == url) image.Sprite = picture;
        });
    }
}
