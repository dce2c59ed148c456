using System.Reflection;
using System.Runtime.ExceptionServices;
using Fletchwise.Engine.Time;

namespace Fletchwise.Ui.Timing;

/// <summary>Calls once things have calmed down: each request starts the wait anew, and only the last one counts.</summary>
/// <param name="delayTimeMillis">in seconds of real time, whatever its name says</param>
public sealed class Debouncer(Delegate? p_delegate, float delayTimeMillis)
{
    private Routine? m_task; // null: nothing waits

    public void Invoke(params object?[] args)
    {
        m_task?.Stop();
        m_task = TaskStarter.Start(CallLater(args));
    }

    private IEnumerator<Wait> CallLater(object?[] args)
    {
        yield return Wait.RealSeconds(delayTimeMillis);
        try { p_delegate?.DynamicInvoke(args); }
        catch (TargetInvocationException exception) when (exception.InnerException is { } cause)
        {
            ExceptionDispatchInfo.Throw(cause);
        }
        m_task = null;
    }
}
