using System.Reflection;
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Application;

/// <summary>
/// Compiles the program's own code beside the game. Else each method is compiled by its first call, and a player feels that as
/// a jerk on the first visit to a screen or a place.
/// </summary>
public static class Rehearsal
{
    private const string Rooms = "Fletchwise.";

    private const BindingFlags OfItsOwn = BindingFlags.DeclaredOnly
        | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    public static void Begin(Log log) => new Thread(() => Run(log))
    {
        Name = nameof(Rehearsal), IsBackground = true, Priority = ThreadPriority.BelowNormal,
    }.Start();

    private static void Run(Log log)
    {
        try
        {
            foreach (var room in AppDomain.CurrentDomain.GetAssemblies())
                if (room.FullName?.StartsWith(Rooms, StringComparison.Ordinal) == true)
                    foreach (var type in room.GetTypes())
                        Compile(type);
        }
        catch (Exception failure) { log.Warning($"The game goes on without a rehearsal: {failure.Message}"); }
    }

    // To compile a method runs nothing, not even a class constructor: so this thread never holds what the game waits for.
    private static void Compile(Type type)
    {
        // What is generic is compiled for each use; delegates have no code of their own.
        if (type.ContainsGenericParameters || type.IsSubclassOf(typeof(Delegate))) return;
        foreach (var method in (MethodBase[])[.. type.GetConstructors(OfItsOwn), .. type.GetMethods(OfItsOwn)])
            if (method is { IsAbstract: false, ContainsGenericParameters: false } && !IsForeign(method))
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }

    // To prepare one loads its library, and that may belong to another system.
    private static bool IsForeign(MethodBase method) => method.Attributes.HasFlag(MethodAttributes.PinvokeImpl);
}
