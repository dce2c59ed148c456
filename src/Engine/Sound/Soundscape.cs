using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Sound;

/// <summary>What a place sounds like while nothing happens: a bed without end, and single calls over it now and then.</summary>
public sealed class Soundscape : Component
{
    private const float ShortestPauseSeconds = 5, LongestPauseSeconds = 40;

    [NotCopied] private Voice? playing; // null: nobody listens

    /// <summary>Path of a clip without a seam.</summary>
    public required string Bed { get; init; }

    /// <summary>Paths of clips, all as likely.</summary>
    public string[] Calls { get; init; } = [];

    protected internal override void OnEnabled()
    {
        if (Stage.Resources.Clip(Bed) is { } bed) playing = Stage.Mixer?.Play(bed, isLoop: true);
        if (Calls.Length > 0) Start(CallNowAndThen());
    }

    protected internal override void OnDisabled()
    {
        playing?.Stop();
        StopRoutines();
    }

    private IEnumerator<Wait> CallNowAndThen()
    {
        // Dice of its own: how a game goes must not depend on a bird.
        var dice = new Dice((int)Clock.UnixMilliseconds);
        while (true)
        {
            yield return Wait.RealSeconds(dice.Real(ShortestPauseSeconds, LongestPauseSeconds));
            SoundSource.PlayOnce(Stage.Resources.Clip(dice.Pick(Calls)));
        }
    }
}
