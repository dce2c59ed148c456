using System.Numerics;
using System.Text;
using Fletchwise.Engine.Rendering;
using Raylib_cs;
using Material = Fletchwise.Engine.Rendering.Material;
using Shader = Fletchwise.Engine.Rendering.Shader;

namespace Fletchwise.Desktop.Rendering;

/// <summary>A shader on the graphics card, with the addresses of all it reads.</summary>
internal sealed unsafe class GpuProgram
{
    // The slots below belong to raylib's own texture and to the renderer's maps.
    private const int FirstMaterialSlot = 4;

    private static readonly string[] FrameNames = Enum.GetNames<FrameValue>();

    private readonly uint id;
    private readonly int[] frameValues;
    private readonly (ShaderProperty Property, int Place)[] properties;
    private Material? applied;

    private GpuProgram(uint id, Shader shader)
    {
        this.id = id;
        frameValues = Array.ConvertAll(FrameNames, name => PlaceOf("u" + name));
        properties = [.. shader.Properties.Select(p => (p, PlaceOf(p.Name)))];
    }

    /// <summary>
    /// null: the graphics card does not understand it; the reason is in <see cref="RaylibMessages.ShaderFault"/>.
    /// </summary>
    public static GpuProgram? Compile(Shader shader)
    {
        RaylibMessages.ShaderFault = "";
        fixed (byte* vertex = Encoding.UTF8.GetBytes(shader.Vertex + '\0'),
            fragment = Encoding.UTF8.GetBytes(shader.Fragment + '\0'))
        {
            var id = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)fragment);
            return id == 0 || id == Rlgl.GetShaderIdDefault() ? null : new GpuProgram(id, shader);
        }
    }

    public void Use()
    {
        Rlgl.EnableShader(id);
        applied = null;
    }

    public void Set(FrameValue value, float number) => Send(value, &number, ShaderUniformDataType.Float);
    public void Set(FrameValue value, Vector3 vector) => Send(value, &vector, ShaderUniformDataType.Vec3);
    public void Set(FrameValue value, Vector4 vector) => Send(value, &vector, ShaderUniformDataType.Vec4);

    /// <summary>raylib keeps matrices transposed compared with .NET.</summary>
    public void Set(FrameValue value, in Matrix4x4 matrix)
    {
        if (frameValues[(int)value] is var place and >= 0) Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(matrix));
    }

    public void SetTexture(FrameValue value, int slot, uint texture)
    {
        if (frameValues[(int)value] < 0) return;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Send(value, &slot, ShaderUniformDataType.Int);
    }

    public void Apply(Material material, GpuTextures textures)
    {
        if (ReferenceEquals(material, applied)) return;
        applied = material;
        var slot = FirstMaterialSlot;
        foreach (var (property, place) in properties)
        {
            if (property.Kind == PropertyKind.Texture)
            {
                Rlgl.ActiveTextureSlot(slot);
                Rlgl.EnableTexture(textures.IdOf(material.GetTexture(property.Name)));
                Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
                slot++;
                continue;
            }
            var value = material.GetVector(property.Name);
            if (property.Kind == PropertyKind.WholeNumber)
            {
                var whole = (int)value.X;
                Rlgl.SetUniform(place, &whole, (int)ShaderUniformDataType.Int, 1);
            }
            else Rlgl.SetUniform(place, &value, (int)TypeOf(property.Kind), 1);
        }
    }

    private static ShaderUniformDataType TypeOf(PropertyKind kind) => kind switch
    {
        PropertyKind.Number => ShaderUniformDataType.Float,
        PropertyKind.Vector2 => ShaderUniformDataType.Vec2,
        PropertyKind.Vector3 => ShaderUniformDataType.Vec3,
        _ => ShaderUniformDataType.Vec4,
    };

    private int PlaceOf(string name)
    {
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0')) return Rlgl.GetLocationUniform(id, (sbyte*)text);
    }

    private void Send(FrameValue value, void* data, ShaderUniformDataType type)
    {
        if (frameValues[(int)value] is var place and >= 0) Rlgl.SetUniform(place, data, (int)type, 1);
    }
}
