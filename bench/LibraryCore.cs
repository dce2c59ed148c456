/*
 * Times a sorted queue that stays at one size, then reading and writing a field through delegates
 * made at run time, and last the making of such delegates. Each loop returns what it worked out,
 * so that the work has a use.
 */
using System.Reflection;
using Lu;
using Binder = Lu.Expression.Expression;

namespace Fletchwise.Bench;

/// <summary>The general library's sorted queue and its access to members that are only known at run time.</summary>
public static class LibraryCore
{
    public static void Run()
    {
        Measure.Loop("SortedQueue<double> of 51, one in, one out", n =>
        {
            var queue = new SortedQueue<double>();
            // The fraction of i * 0.618 scatters the values over 0 to 1, so they do not arrive in
            // sorted order.
            for (var i = 0; i < 51; i++) queue.Enqueue(i * 0.618 % 1);
            var middle = 0.0;
            for (var i = 0; i < n; i++)
            {
                queue.Enqueue(i * 0.618 % 1);
                queue.Dequeue();
                // One in and one out leaves 51, so this reads place 25, the middle.
                middle += queue[queue.Count / 2];
            }
            return middle;
        });

        var field = typeof(Shot).GetField(nameof(Shot.Ring))!;
        // Made once outside the loops, so that only their use is timed there.
        var (get, set) = (Reflection.MakeGetter(field)!, Reflection.MakeSetter(field)!);
        var shot = new Shot();
        // Boxed once here; inside the loop each write would allocate a box of its own.
        object nine = 9.0;
        Measure.Loop("a field written through its setter", n =>
        {
            for (var i = 0; i < n; i++) set(shot, nine);
            return shot.Ring;
        });
        Measure.Loop("a field read through its getter", n =>
        {
            object? ring = null;
            for (var i = 0; i < n; i++) ring = get(shot);
            return ring;
        });
        Measure.Loop("a getter compiled", n =>
        {
            Delegate? made = null;
            for (var i = 0; i < n; i++) made = Binder.MakeDelagate<Func<Shot, double>>(field);
            return made;
        }, steps: 400);
        Measure.Loop("an operator found and compiled", n =>
        {
            Delegate? made = null;
            // op_Addition is the name under which .NET keeps decimal's + operator, so it can be
            // looked up like a method.
            for (var i = 0; i < n; i++)
                made = Binder.MakeDelagate<Func<decimal, decimal, decimal>>(MemberTypes.Method, true, "op_Addition", null, true);
            return made;
        }, steps: 400);
    }

    /// <summary>
    /// A class, so the setter changes this very object and the loop can return the written field.
    /// </summary>
    private sealed class Shot
    {
        public double Ring = 10;
    }
}
