using System.Reflection;
using System.Runtime.CompilerServices;
using Fletchwise.Engine.Logging;

namespace Fletchwise.Engine.Application;

/// <summary>Has code compiled before it is first called, so that no screen stumbles as it comes in.</summary>
public static class Rehearsal
{
    private const BindingFlags OwnMethods =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Takes half a second of one processor, and steps back for everything else.</summary>
    public static void Begin(Log log, params IReadOnlyList<Assembly> assemblies)
    {
        new Thread(Run) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = nameof(Rehearsal) }.Start();

        void Run()
        {
            try
            {
                foreach (var type in assemblies.SelectMany(static assembly => assembly.GetTypes())) Compile(type);
            }
            catch (Exception exception) { log.Error("The code can't be compiled ahead", exception); }
        }
    }

    private static void Compile(Type type)
    {
        // What is generic is compiled for each use of its own.
        if (type.ContainsGenericParameters) return;
        foreach (var method in type.GetMethods(OwnMethods).Concat<MethodBase>(type.GetConstructors(OwnMethods)))
            if (!method.IsAbstract && !method.ContainsGenericParameters && method.GetMethodBody() is not null)
                RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
