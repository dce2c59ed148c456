namespace Fletchwise.Engine.Animation;

/// <summary>How far a motion has come.</summary>
internal sealed class Playback
{
    public required Motion Motion { get; set; }

    public bool IsLooping { get; set; }

    public float Speed { get; set; } = 1;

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

        // Whoever hears of a mark may play another motion.
        var (to, length, marks) = (Seconds, Motion.Seconds, Motion.Marks);
        var (round, last) = IsLooping ? ((int)(from / length), (int)(to / length)) : (0, 0);
        for (; round <= last; round++)
            for (var i = 0; i < marks.Count; i++)
                if (round * length + marks[i].Seconds is var at && at >= from && at < to)
                    reached(marks[i].Name);
    }
}
