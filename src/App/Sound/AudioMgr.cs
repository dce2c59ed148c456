using Fletchwise.App.Playing;
using Fletchwise.App.Settings;
using Fletchwise.Engine.Controls;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound;

namespace Fletchwise.App.Sound;

/// <summary>Plays the short sounds that several scenes share.</summary>
public sealed class AudioMgr : Component
{
    private const float TickVolume = 0.4f, FlightVolume = 0.6f;

    private static readonly OnDemand<AudioMgr> Made = new(isPersistent: true);

    private static readonly Slot<bool> needsStartAudio = new(static () => false);

    public static AudioMgr ins => Made.Value;

    /// <summary>Asks for a voice at the next start of a game. Only the edition for operators has voices.</summary>
    public static bool bNeedPlayStartAudio
    {
        get => needsStartAudio.Value;
        set
        {
            if (!CommonConfig.StandaloneModeOrPlatformB) Stage.Current.Log.Warning("B端使用此bNeedPlayStartAudio属性");
            needsStartAudio.Value = value && CommonConfig.StandaloneModeOrPlatformB;
        }
    }

    public static void Init() => _ = ins;

    public static SoundSource GetAudioSource(GameObject gameObject) => gameObject.GetOrAdd<SoundSource>();

    /// <param name="source">null: its own, which one sound after the other shares</param>
    public void Play(string path, SoundSource? source = null)
    {
        source ??= GetAudioSource(GameObject);
        source.Clip = Stage.Resources.Clip(path);
        if (UserSettings.ins.openEffect) source.Play();
    }

    public void PlayGunShoot(SoundSource source) => Play("Audios/gun_shoot", source);

    public void PlayDraw(SoundSource source) => Play("Audios/draw", source);

    /// <summary>For as long as the arrow flies: whoever stops it stops the source.</summary>
    /// <param name="isSlow">a short one, for which time runs slower</param>
    public void PlayFlight(SoundSource source, bool isSlow = false)
    {
        source.Volume = isSlow ? 1 : FlightVolume;
        Play(isSlow ? "Audios/Animal/arrow_flight" : "Audios/flight", source);
    }

    public void PlayShoot(SoundSource source) => Play("Audios/shoot", source);

    public void PlayHit(SoundSource source) => Play("Audios/hit", source);

    public void PlayCheer(bool isHappy, SoundSource? source = null) => PlayLoud(isHappy ? "Audios/喝彩" : "Audios/喝倒彩", source);

    public void PlayCheerForTen(SoundSource? source = null) => PlayLoud("Audios/喝彩/ten", source);

    public void PlayBtn(SoundSource? source = null) => PlayLoud("Audios/btn", source);

    /// <summary>Something turned under the player's hand.</summary>
    public void PlayTick()
    {
        if (UserSettings.ins.openEffect) SoundSource.PlayOnce(Stage.Resources.Clip("Audios/tick"), TickVolume);
    }

    public void PlayWin(SoundSource? source = null) => PlayLoud("Audios/win", source);

    public void PlayArrowEnter(SoundSource? source = null) => PlayLoud("Audios/Animal/arrow_enter", source);

    public void PlayBeLoaded(SoundSource? source = null) => PlayLoud("Audios/be_loaded", source);

    public void PlayGoHareHunt(SoundSource? source = null) => PlayLoud("Audios/Other/GoHareHunt", source);

    public void PlayGoPheasuntHunt(SoundSource? source = null) => PlayVoice("Audios/Other/GoPheasuntHunt", source);

    public void PlayGoWolfHunt(SoundSource? source = null) => PlayVoice("Audios/Other/GoWolfHunt", source);

    public void PlayLetgo(SoundSource? source = null) => PlayVoice("Audios/Other/letgo", source);

    public void PlayRings(SoundSource? source = null) => PlayVoice("Audios/Other/Rings", source);

    /// <param name="name">as "wolf_die"</param>
    public void PlayAnimalEffect(string name, SoundSource source)
    {
        if (name == "rabbit_injured") PlayLoud("Audios/Animal/rabbit_injured2", source);
        else Play("Audios/Animal/" + name, source);
    }

    public void PlayStartAudioByGameType() => GameCards.Of(GameMgr.gameType)?.Voice?.Invoke(this);

    protected override void OnCreated()
    {
        GetAudioSource(GameObject).IsEverywhere = true;
        Soundscape.IsWanted = static () => UserSettings.ins.openEffect;
        Stage.Pointers.Clicked += PlayClick;
        if (CommonConfig.StandaloneModeOrPlatformB) Stage.Scenes.Loaded += PlayStartAudio;
    }

    protected override void OnDestroyed()
    {
        Stage.Pointers.Clicked -= PlayClick;
        Stage.Scenes.Loaded -= PlayStartAudio;
    }

    private void PlayClick(Selectable control)
    {
        if (!control.IsSilent) PlayBtn();
    }

    private void PlayStartAudio(string scene, SceneMode mode)
    {
        if (!needsStartAudio.Value) return;
        needsStartAudio.Value = false;
        if (GameCards.In(scene) is not null) PlayStartAudioByGameType();
    }

    private void PlayLoud(string path, SoundSource? source)
    {
        (source ?? GetAudioSource(GameObject)).Volume = 1;
        Play(path, source);
    }

    private void PlayVoice(string path, SoundSource? source)
    {
        if (CommonConfig.StandaloneModeOrPlatformB) PlayLoud(path, source);
    }
}
