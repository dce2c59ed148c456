using Fletchwise.App.Navigation;
using Fletchwise.App.Server;
using Fletchwise.App.Settings;
using Fletchwise.App.Texts;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.App.Accounts;

/// <summary>A face that the player brings himself. It lies at the server, where friends see it, too.</summary>
public static class OwnPicture
{
    /// <summary>The number of a picture at any address, and of one at the store for pictures.</summary>
    public const int Anywhere = -1, AtStore = -2;

    private const int Pixels = 100;

    /// <summary>As which face the picture at an address counts.</summary>
    public static int NumberOf(string url) => IsCosResource(url) ? AtStore : Anywhere;

    /// <summary>Lets the player look for a picture, and gives it to the server. What goes wrong is told in a tip.</summary>
    public static IEnumerator<Wait> Bring()
    {
        var (stage, player) = (Stage.Current, LoginMgr.myUserInfo.id);
        if (stage.Shell?.ChoosePicture(TextAutoLanguage2.GetTextByKey("avatar_add")) is not { } choice) yield break;
        yield return Wait.For(choice);
        if (choice.Path is not { } path) yield break;

        // The game plays on meanwhile.
        var reading = Task.Run(() => Photo.Load(path, Pixels));
        yield return Wait.For(() => reading.IsCompleted);
        if (!reading.IsCompletedSuccessfully || reading.Result is not { } picture)
        {
            stage.Log.Error($"加载图片失败: {path} {reading.Exception?.InnerException?.Message}");
            PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByKey("avatar_path_error"));
            yield break;
        }

        yield return stage.Routines.Start(LoginController.Instance.UploadAvatar(picture, result => Take(result, player)));
    }

    private static bool IsCosResource(string url)
        => CommonConfig.PictureStore != "" && url.Contains(CommonConfig.PictureStore, StringComparison.OrdinalIgnoreCase);

    private static void Take(RequestResult result, int player)
    {
        if (result.code != 0 || result.Read<UploadedAvatar>() is not { } uploaded)
        {
            Stage.Current.Log.Error("上传头像失败：" + (result.msg ?? result.Failure));
            PopupMgr.ins.ShowTip(TextAutoLanguage2.GetTextByKey("common_update_failed"));
            return;
        }

        var user = LoginMgr.myUserInfo;
        // Somebody else may have signed in meanwhile.
        if (user.id != player) return;
        (user.avatarID, user.avatarUrl) = (uploaded.avatarID, uploaded.avatarUrl);
        // The server knows it already.
        user.Keep();
        LoginMgr.TellChange();
    }
}
