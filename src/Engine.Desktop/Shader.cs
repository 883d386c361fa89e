using System.Numerics;
using System.Text;

namespace Engine.Desktop;

/// <summary>A compiled shader program with the locations of its uniforms.</summary>
internal sealed unsafe class Shader
{
    private readonly uint _program;
    private readonly Dictionary<string, int> _places = [];

    public Shader(string vertex, string pixel, params ReadOnlySpan<string> switches)
    {
        StringBuilder head = new("#version 330\n");
        foreach (string s in switches)
            head.Append("#define ").Append(s).Append('\n');
        _program = Gl.CreateProgram();
        uint v = Compile(Gl.VertexShader, head + vertex),
            p = Compile(Gl.FragmentShader, head + pixel);
        Gl.AttachShader(_program, v);
        Gl.AttachShader(_program, p);
        Gl.LinkProgram(_program);
        int ok;
        Gl.GetProgramiv(_program, Gl.LinkStatus, &ok);
        if (ok == 0)
            throw new InvalidOperationException("A shader program can't be linked");
        Gl.DeleteShader(v);
        Gl.DeleteShader(p);
    }

    public void Use() => Gl.UseProgram(_program);

    public void Set(string name, in Matrix4x4 value)
    {
        Matrix4x4 m = value;
        Gl.UniformMatrix4fv(Place(name), 1, 0, &m.M11);
    }

    public void Set(string name, Vector4 value) => Gl.Uniform4fv(Place(name), 1, &value.X);

    public void Set(string name, Vector3 value) => Set(name, new Vector4(value, 0));

    public void Set(string name, int value) => Gl.Uniform1i(Place(name), value);

    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values)
            Gl.Uniform4fv(Place(name), values.Length, (float*)first);
    }

    private int Place(string name)
    {
        if (!_places.TryGetValue(name, out int place))
            _places[name] = place = Gl.FindUniform(_program, name);
        return place;
    }

    private static uint Compile(uint kind, string text)
    {
        uint shader = Gl.CreateShader(kind);
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        fixed (byte* first = bytes)
        {
            int length = bytes.Length;
            Gl.ShaderSource(shader, 1, &first, &length);
        }
        Gl.CompileShader(shader);
        int ok;
        Gl.GetShaderiv(shader, Gl.CompileStatus, &ok);
        if (ok != 0)
            return shader;
        byte* log = stackalloc byte[2000];
        int read;
        Gl.GetShaderInfoLog(shader, 2000, &read, log);
        throw new InvalidOperationException(
            $"A shader can't be compiled: {Encoding.UTF8.GetString(log, read)}\n{text}"
        );
    }
}
