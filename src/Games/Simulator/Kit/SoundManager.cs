using Fletchwise.App.Settings;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.Games.Simulator.Kit;

/// <summary>
/// Music and effects of the room, each as loud as the player has set it here. What is switched off at home is silent.
/// </summary>
public sealed class SoundManager : MonoSingleton<SoundManager>
{
    private const string MusicKey = "BGMVolume", EffectKey = "SoundEffectVolume";

    private readonly List<SoundSource> soundList = [];
    private SoundSource? bgmAudioSource; // null: no music was wanted yet
    private GameObject? m_SoundEffectObj; // null: no effect was heard yet
    private float bgmVolume = 1;
    private float soundEffectVolume = 1;

    public override void InitManager()
    {
        SetBGMVolume(Stage.Store.Number(MusicKey, 1));
        SetSoundEffectsVolume(Stage.Store.Number(EffectKey, 1));
    }

    public float GetBGMVolum() => bgmVolume;

    /// <summary>From 0 to 1.</summary>
    public void SetBGMVolume(float value)
    {
        bgmVolume = value;
        Stage.Store.Set(MusicKey, value);
        if (bgmAudioSource.Alive() is { } music) music.Volume = MusicVolume;
    }

    public float GetSoundEffectsVolume() => soundEffectVolume;

    /// <summary>From 0 to 1.</summary>
    public void SetSoundEffectsVolume(float value)
    {
        soundEffectVolume = value;
        Stage.Store.Set(EffectKey, value);
        foreach (var source in soundList) source.Volume = EffectVolume;
    }

    public void PlayBGM(string path)
    {
        if (!bgmAudioSource.Exists())
            bgmAudioSource = new GameObject("BGM").Add(new SoundSource { IsLoop = true, IsEverywhere = true });
        bgmAudioSource.Clip = Stage.Resources.Clip(path);
        bgmAudioSource.Volume = MusicVolume;
        bgmAudioSource.Play();
    }

    public void PasueBGM() => bgmAudioSource.Alive()?.Pause();

    public void ContinueBGM()
    {
        if (bgmAudioSource.Alive() is { IsPlaying: false } music) music.Play();
    }

    public void StopBGM() => bgmAudioSource.Alive()?.Stop();

    /// <param name="volume">for what a drill wants to be as loud as it is; null: as the player has set it</param>
    public SoundSource PlaySoundEffect(string path, bool isLoop, float? volume = null)
    {
        if (!m_SoundEffectObj.Exists()) m_SoundEffectObj = new GameObject("SoundEffect");
        var source = m_SoundEffectObj.Add(new SoundSource
        {
            Clip = Stage.Resources.Clip(path), Volume = volume ?? EffectVolume, IsLoop = isLoop, IsEverywhere = true,
        });
        source.Play();
        soundList.Add(source);
        return source;
    }

    public void StopSoundEffect(SoundSource source)
    {
        if (soundList.Remove(source)) source.Destroy();
    }

    protected override void OnFrame()
    {
        for (var i = soundList.Count - 1; i >= 0; i--)
            if (!soundList[i].IsPlaying)
                StopSoundEffect(soundList[i]);
    }

    private float MusicVolume => UserSettings.ins.openBGM ? bgmVolume : 0;

    private float EffectVolume => UserSettings.ins.openEffect ? soundEffectVolume : 0;
}
