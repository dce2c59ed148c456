using Fletchwise.Engine.Maths;
using Fletchwise.Engine.Scenes;
using Fletchwise.Engine.Sound.Synthesis;
using Fletchwise.Engine.Time;

namespace Fletchwise.Engine.Sound;

/// <summary>What a place sounds like while nothing happens: a bed without end, and single calls over it now and then.</summary>
public sealed class Soundscape : Component
{
    private const float ShortestPauseSeconds = 5, LongestPauseSeconds = 40;

    // The same bed from both sides, some seconds apart: two winds that differ, and a place as wide as the picture.
    private const float BedSide = 0.7f, BedVolume = 0.7f;
    private const int SamplesApart = 5 * Signal.Rate;

    private const float FarthestCall = 0.8f;

    private static readonly Slot<Func<bool>> wish = new(static () => static () => true);

    [NotCopied] private Voice? left, right; // null: nobody listens
    [NotCopied] private bool isHeard;

    /// <summary>Tells whether the player wants to hear places at all.</summary>
    public static Func<bool> IsWanted { get => wish.Value; set => wish.Value = value; }

    /// <summary>Path of a clip without a seam.</summary>
    public required string Bed { get; init; }

    /// <summary>Paths of clips, all as likely.</summary>
    public string[] Calls { get; init; } = [];

    protected internal override void OnEnabled()
    {
        Follow(IsWanted());
        if (Calls.Length > 0) Start(CallNowAndThen());
    }

    protected internal override void OnFrame() => Follow(IsWanted());

    protected internal override void OnDisabled()
    {
        Follow(false);
        StopRoutines();
    }

    private void Follow(bool isWanted)
    {
        if (isWanted == isHeard) return;
        isHeard = isWanted;
        if (!isWanted)
        {
            left?.Stop();
            right?.Stop();
        }
        else if (Stage.Mixer is { } mixer && Stage.Resources.Clip(Bed) is { } bed)
        {
            left = mixer.Play(bed, BedVolume, isLoop: true, side: -BedSide);
            right = mixer.Play(bed, BedVolume, isLoop: true, SamplesApart, BedSide);
        }
    }

    private IEnumerator<Wait> CallNowAndThen()
    {
        // Dice of its own: how a game goes must not depend on a bird.
        var dice = new Dice((int)Clock.UnixMilliseconds);
        while (true)
        {
            yield return Wait.RealSeconds(dice.Real(ShortestPauseSeconds, LongestPauseSeconds));
            var side = dice.Real(-FarthestCall, FarthestCall);
            if (isHeard && Stage.Resources.Clip(dice.Pick(Calls)) is { } call) Stage.Mixer?.Play(call, side: side);
        }
    }
}
