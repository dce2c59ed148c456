/*
 * Checks that a shader's properties are read from its source, and that materials keep their values
 * apart. A Material starts with the values written in the shader; a renderer that is written to
 * gets values of its own, leaving the shared material and other renderers as they were.
 */
using System.Numerics;
using Fletchwise.Engine.Rendering;
using Fletchwise.Engine.Scenes;

namespace Fletchwise.Engine.Tests.Rendering;

public sealed class MaterialTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly Shader shader = new("Frame", "", """
        uniform vec4 _Color = vec4(1.0);
        uniform vec3 _Grain = vec3(0.5, 2, -1.25);
        uniform float _Width = 2.5;
        uniform int _Corners = 15;
        uniform sampler2D _Picture;
        uniform float uTime;
        """);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AShaderTellsItsPropertiesAndWhatTheyStartWith()
    {
        // In the order of the source; uTime, the one without an underscore, isn't among them.
        Assert.Equal(["_Color", "_Grain", "_Width", "_Corners", "_Picture"], shader.Properties.Select(p => p.Name));
        var material = new Material(shader);
        Assert.Equal(Color.White, material.GetColor("_Color"));
        // A vector of three fills the fourth place with its last number.
        Assert.Equal(new Vector4(0.5f, 2, -1.25f, -1.25f), material.GetVector("_Grain"));
        Assert.Equal((2.5f, 15f), (material.GetNumber("_Width"), material.GetNumber("_Corners")));
        Assert.True(material.Has("_Picture"));
        Assert.False(material.Has("_Height"));
        // An unknown name yields a shader marked as missing, not null.
        Assert.True(Shader.Find("No such shader").IsMissing);
    }

    [Fact]
    public void WritingToOneRendererLeavesTheOthersAlone()
    {
        var shared = new Material(shader);
        var first = new GameObject("First") { With = [new MeshRenderer(Triangle(), shared)] }.Need<MeshRenderer>();
        var second = new GameObject("Second") { With = [new MeshRenderer(Triangle(), shared)] }.Need<MeshRenderer>();

        first.Material.Set("_Width", 7);
        Assert.Equal((7f, 2.5f, 2.5f),
            (first.Material.GetNumber("_Width"), second.Material.GetNumber("_Width"), shared.GetNumber("_Width")));

        // The copy takes over the 7 and is then independent: the 8 written to the first one must
        // not reach it.
        var copy = first.GameObject.Copy().Need<MeshRenderer>();
        first.Material.Set("_Width", 8);
        Assert.Equal(7, copy.Material.GetNumber("_Width"));
    }

    [Fact]
    public void AListOfMaterialsCanBeExchangedAndPutBack()
    {
        Material wood = new(shader), glow = new(shader);
        var renderer = new MeshRenderer(Triangle(), wood, wood);
        // Taken before the exchange, since this array is what Replace puts back later.
        var usual = renderer.Materials.ToArray();

        renderer.Materials[1] = glow;
        Assert.Same(glow, renderer.Materials.Shared(1));
        renderer.Materials.Replace(usual);
        Assert.Equal([wood, wood], renderer.Materials.ToArray());
    }

    /// <summary>
    /// All corners lie in one point, as no test here looks at the shape.
    /// </summary>
    private static Mesh Triangle() => new(new Vertex[3], [0, 1, 2]);
}
