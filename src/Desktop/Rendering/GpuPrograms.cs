using Fletchwise.Engine.Logging;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>The shaders that were needed so far. Each fault is told once, and something plainer is drawn in its place.</summary>
internal sealed class GpuPrograms(Log log)
{
    // What is left when even the shader for solid things can't be used: flat colours.
    private static readonly Shader Plain = new("Plain", """
        #version 330
        layout(location = 0) in vec3 aPosition;
        layout(location = 2) in vec4 aColor;
        uniform mat4 uModel = mat4(1.0), uViewProjection;
        out vec3 vColor;
        void main() { vColor = aColor.rgb; gl_Position = uViewProjection * uModel * vec4(aPosition, 1.0); }
        """, """
        #version 330
        in vec3 vColor;
        out vec4 oColor;
        void main() { oColor = vec4(vColor, 1.0); }
        """);

    private readonly Dictionary<Shader, GpuProgram?> entries = [];

    /// <summary>null: neither the shader nor what should stand in for it can be drawn.</summary>
    /// <param name="standIn">another shader; null: there is no other for this</param>
    public GpuProgram? Find(Shader shader, string? standIn = null)
    {
        if (entries.TryGetValue(shader, out var known)) return known;
        var program = shader.IsMissing ? null : GpuProgram.Compile(shader);
        if (program is null)
        {
            var reason = shader.IsMissing ? "there is no such file among the shaders" : RaylibMessages.ShaderFault.Trim();
            var other = shader.Name == standIn ? Plain : standIn is null ? null : Shader.Find(standIn);
            var instead = other is null ? "nothing" : $"'{other.Name}'";
            log.Error($"Shader '{shader.Name}' can't be used, {instead} is drawn in its place: {reason}");
            program = other is null ? null : Find(other);
        }
        return entries[shader] = program;
    }
}
