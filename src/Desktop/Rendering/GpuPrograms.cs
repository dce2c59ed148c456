using Fletchwise.Engine.Logging;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>The shaders that were needed so far. Each fault is told once, and something plainer is drawn in its place.</summary>
internal sealed class GpuPrograms(Log log)
{
    private readonly Dictionary<Shader, GpuProgram?> entries = [];

    /// <summary>null: neither the shader nor what should stand in for it can be drawn.</summary>
    public GpuProgram? Find(Shader shader, string standIn)
    {
        if (entries.TryGetValue(shader, out var known)) return known;
        var program = shader.IsMissing ? null : GpuProgram.Compile(shader);
        if (program is null)
        {
            var reason = shader.IsMissing ? "there is no such file among the shaders" : RaylibMessages.ShaderFault.Trim();
            log.Error($"Shader '{shader.Name}' can't be used, '{standIn}' is drawn in its place: {reason}");
            if (shader.Name != standIn) program = Find(Shader.Find(standIn), standIn);
        }
        return entries[shader] = program;
    }
}
