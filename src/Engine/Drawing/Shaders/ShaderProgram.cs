using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Tovlin.Engine.Drawing.Shaders;

/// <summary>
/// A shader in Skia's shading language. Its <c>main</c> gets a position from (0, 0) at the lower left to (1, 1), and textures are read with
/// the same coordinates. Each uniform is filled by its name: from the values of the graphic, the material or the global ones, in this
/// order. A float with the name of a keyword is 1 while that keyword is on. The program is compiled when it is first drawn.
/// </summary>
public sealed partial class ShaderProgram(string source)
{
    private readonly Lazy<SKRuntimeEffect> compiled = new(() =>
        SKRuntimeEffect.CreateShader(source, out var errors) ?? throw new FormatException($"a shader doesn't compile: {errors}"));

    private readonly Uniform[] uniforms =
        [.. Declaration().Matches(source).Select(
            m => new Uniform(m.Groups[1].Value, m.Groups[2].Value, ValueNames.IdOf(m.Groups[2].Value)))];

    public bool Reads(int id) => uniforms.Any(uniform => uniform.Id == id);

    internal SKShader Bind(in ShaderInputs inputs)
    {
        using var values = new SKRuntimeEffectUniforms(compiled.Value);
        using var children = new SKRuntimeEffectChildren(compiled.Value);
        List<SKShader> textures = [];
        foreach (var uniform in uniforms)
        {
            if (uniform.Kind != "shader")
            {
                values[uniform.Name] = ValueOf(uniform, inputs);
                continue;
            }

            textures.Add(inputs.TextureOf(uniform.Id));
            children[uniform.Name] = textures[^1];
        }

        var shader = compiled.Value.ToShader(values, children);
        textures.ForEach(texture => texture.Dispose());
        return shader;
    }

    private static SKRuntimeEffectUniform ValueOf(Uniform uniform, scoped in ShaderInputs inputs)
    {
        if (uniform.Kind == "float")
            return inputs.HasKeyword(uniform.Name) ? 1f : inputs.SheetOf(uniform.Id).GetFloat(uniform.Id);
        Vector4 v = inputs.Given(uniform.Name) ?? inputs.SheetOf(uniform.Id).GetVector(uniform.Id);
        return uniform.Kind == "float2" ? new[] { v.X, v.Y } : [v.X, v.Y, v.Z, v.W];
    }

    [GeneratedRegex(@"uniform (float[24]?|shader) (\w+);")]
    private static partial Regex Declaration();

    private readonly record struct Uniform(string Kind, string Name, int Id);
}
