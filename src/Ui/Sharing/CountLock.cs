namespace Fletchwise.Ui.Sharing;

/// <summary>Is locked as long as somebody holds it, by name or by count.</summary>
public sealed class CountLock
{
    private readonly HashSet<object> m_objects = [];
    private int m_count;

    public void Lock() => m_count++;

    /// <summary>A holder counts once, however often it locks.</summary>
    public void Lock(object o) => m_objects.Add(o);

    public void Unlock() => m_count = Math.Max(0, m_count - 1);

    public void Unlock(object o) => m_objects.Remove(o);

    public bool IsLocked() => m_count > 0 || m_objects.Count > 0;

    public bool IsReleased() => !IsLocked();

    public void Clear()
    {
        m_count = 0;
        m_objects.Clear();
    }
}
