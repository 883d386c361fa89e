using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;

namespace Engine.Desktop;

/// <summary>The OpenGL functions used for rendering, which the window library has looked up for itself.</summary>
internal static unsafe class Gl
{
    public const uint ArrayBuffer = 0x8892,
        ElementBuffer = 0x8893,
        Framebuffer = 0x8D40,
        ReadFramebuffer = 0x8CA8,
        DrawFramebuffer = 0x8CA9,
        Renderbuffer = 0x8D41,
        ColorAttachment = 0x8CE0,
        DepthAttachment = 0x8D00,
        DepthStencilAttachment = 0x821A,
        Texture2D = 0x0DE1,
        Texture0 = 0x84C0,
        Rgba8 = 0x8058,
        Rgba = 0x1908,
        Depth16 = 0x81A5,
        Depth24 = 0x81A6,
        Depth24Stencil8 = 0x88F0,
        DepthComponent = 0x1902,
        UnsignedByte = 0x1401,
        SignedByte = 0x1400,
        UnsignedInt = 0x1405,
        Float = 0x1406,
        Triangles = 4,
        ColorBit = 0x4000,
        DepthBit = 0x100,
        StencilBit = 0x400,
        Nearest = 0x2600,
        Linear = 0x2601,
        VertexShader = 0x8B31,
        FragmentShader = 0x8B30,
        CompileStatus = 0x8B81,
        LinkStatus = 0x8B82,
        StaticDraw = 0x88E4,
        StreamDraw = 0x88E0,
        DepthTest = 0x0B71,
        StencilTest = 0x0B90,
        ScissorTest = 0x0C11,
        Culling = 0x0B44,
        Blend = 0x0BE2,
        PolygonOffsetFill = 0x8037,
        Front = 0x0404,
        Back = 0x0405,
        Clockwise = 0x0900,
        CounterClockwise = 0x0901,
        TextureMinFilter = 0x2801,
        TextureMagFilter = 0x2800,
        TextureWrapS = 0x2802,
        TextureWrapT = 0x2803,
        TextureBorderColor = 0x1004,
        TextureCompareMode = 0x884C,
        CompareRefToTexture = 0x884E,
        ClampToEdge = 0x812F,
        ClampToBorder = 0x812D,
        FramebufferComplete = 0x8CD5,
        FuncAdd = 0x8006,
        SourceAlpha = 0x0302,
        OneMinusSourceAlpha = 0x0303,
        LessOrEqual = 0x0203,
        Greater = 0x0204,
        UnpackAlignment = 0x0CF5,
        UnpackRowLength = 0x0CF2,
        PackAlignment = 0x0D05,
        PackRowLength = 0x0D02,
        RendererName = 0x1F01,
        MaxSamples = 0x8D57;

    public static delegate* unmanaged<uint, byte*> GetString;
    public static delegate* unmanaged<uint, int*, void> GetIntegerv;
    public static delegate* unmanaged<void> Finish,
        Flush;
    public static delegate* unmanaged<uint, void> Enable,
        Disable,
        Clear,
        CullFace,
        FrontFace,
        DepthFunc,
        BlendEquation,
        BindVertexArray,
        EnableVertexAttribArray,
        ActiveTexture,
        DrawBuffer,
        ReadBuffer,
        CompileShader,
        DeleteShader,
        LinkProgram,
        UseProgram;
    public static delegate* unmanaged<int, int, int, int, void> Viewport,
        Scissor;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    public static delegate* unmanaged<uint, uint, void> BlendFunc,
        BindBuffer,
        VertexAttribDivisor,
        BindTexture,
        BindSampler,
        BindFramebuffer,
        BindRenderbuffer,
        AttachShader;
    public static delegate* unmanaged<float, float, void> PolygonOffset;
    public static delegate* unmanaged<uint, int, void> PixelStorei;
    public static delegate* unmanaged<int, int, int, int, uint, uint, void*, void> ReadPixels;
    public static delegate* unmanaged<int, uint*, void> GenBuffers,
        DeleteBuffers,
        GenVertexArrays,
        DeleteVertexArrays,
        GenTextures,
        DeleteTextures,
        GenFramebuffers,
        DeleteFramebuffers,
        GenRenderbuffers,
        DeleteRenderbuffers;
    public static delegate* unmanaged<uint, nint, void*, uint, void> BufferData;
    public static delegate* unmanaged<uint, int, uint, byte, int, nint, void> VertexAttribPointer;
    public static delegate* unmanaged<uint, int, int, void> DrawArrays;
    public static delegate* unmanaged<uint, int, uint, nint, int, void> DrawElementsInstanced;
    public static delegate* unmanaged<uint, uint, uint, void> TexParameteri;
    public static delegate* unmanaged<uint, uint, float*, void> TexParameterfv;
    public static delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void> TexImage2D;
    public static delegate* unmanaged<uint, uint, uint, uint, int, void> FramebufferTexture2D;
    public static delegate* unmanaged<uint, uint, uint, uint, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<uint, uint> CheckFramebufferStatus,
        CreateShader;
    public static delegate* unmanaged<
        int,
        int,
        int,
        int,
        int,
        int,
        int,
        int,
        uint,
        uint,
        void> BlitFramebuffer;
    public static delegate* unmanaged<uint, int, uint, int, int, void> RenderbufferStorageMultisample;
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<uint, uint, int*, void> GetShaderiv,
        GetProgramiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog;
    public static delegate* unmanaged<uint> CreateProgram;
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    public static delegate* unmanaged<int, int, void> Uniform1i;
    public static delegate* unmanaged<int, int, float*, void> Uniform4fv;
    public static delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv;

    /// <summary>To be called after the window was opened.</summary>
    public static void Connect()
    {
        nint library = NativeLibrary.Load("raylib", typeof(Raylib_cs.Raylib).Assembly, null);
        foreach (FieldInfo field in typeof(Gl).GetFields())
            if (!field.IsLiteral)
                field.SetValue(null, *(nint*)NativeLibrary.GetExport(library, "glad_gl" + field.Name));
    }

    public static int FindUniform(uint program, string name)
    {
        fixed (byte* text = Encoding.ASCII.GetBytes(name + '\0'))
            return GetUniformLocation(program, text);
    }

    public static uint One(delegate* unmanaged<int, uint*, void> make)
    {
        uint name;
        make(1, &name);
        return name;
    }
}
