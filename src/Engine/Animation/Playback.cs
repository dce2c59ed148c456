namespace Fletchwise.Engine.Animation;

/// <summary>How far a motion has come.</summary>
internal sealed class Playback(Motion motion, bool isLooping, float speed)
{
    public Motion Motion { get; } = motion;

    public bool IsLooping { get; } = isLooping;

    public float Speed { get; set; } = speed;

    /// <summary>Of the motion itself, whatever the speed; a loop counts on.</summary>
    public float Seconds { get; set; }

    /// <summary>The moment to show: a motion that plays once stays at its end.</summary>
    public float Moment => IsLooping ? Seconds : Math.Clamp(Seconds, 0, Motion.Seconds);

    /// <summary>1 and more: it has ended, or gone round.</summary>
    public float Progress => Seconds / Motion.Seconds;

    /// <summary>Moves on and calls for every mark on the way.</summary>
    public void Advance(float seconds, Action<string>? reached)
    {
        var from = Seconds;
        Seconds += seconds * Speed;
        if (reached is null) return;

        var (to, marks) = (Seconds, Motion.Marks);
        var rounds = IsLooping ? (int)(to / Motion.Seconds) : 0;
        for (var round = IsLooping ? (int)(from / Motion.Seconds) : 0; round <= rounds; round++)
            for (var i = 0; i < marks.Count; i++)
                if (round * Motion.Seconds + marks[i].Seconds is var at && at >= from && at < to)
                    reached(marks[i].Name);
    }
}
