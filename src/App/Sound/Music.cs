using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.App.Sound;

/// <summary>A piece that goes on as long as its object stands, and the player wants music.</summary>
/// <param name="path">as "Music/menu"</param>
public sealed class Music(string path) : Component
{
    private SoundSource? source; // null: it was not wanted yet

    protected override void OnFrame()
    {
        if (UserSettings.ins.openBGM == source is { IsPlaying: true }) return;
        source ??= GameObject.Add(new SoundSource { Clip = Stage.Resources.Clip(path), IsLoop = true, IsEverywhere = true });
        if (UserSettings.ins.openBGM) source.Play();
        else source.Pause();
    }
}
