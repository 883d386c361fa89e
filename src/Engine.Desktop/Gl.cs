using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Bindings to the OpenGL functions used for rendering. The window library doesn't export them.</summary>
internal static unsafe partial class Gl
{
    private const string Library = "libGL.so.1";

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
        CullFace = 0x0B44,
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

    [LibraryImport(Library, EntryPoint = "glGetString")]
    public static partial byte* GetString(uint name);

    [LibraryImport(Library, EntryPoint = "glGetIntegerv")]
    public static partial void GetInteger(uint name, int* value);

    [LibraryImport(Library, EntryPoint = "glFinish")]
    public static partial void Finish();

    [LibraryImport(Library, EntryPoint = "glFlush")]
    public static partial void Flush();

    [LibraryImport(Library, EntryPoint = "glEnable")]
    public static partial void Enable(uint what);

    [LibraryImport(Library, EntryPoint = "glDisable")]
    public static partial void Disable(uint what);

    [LibraryImport(Library, EntryPoint = "glViewport")]
    public static partial void Viewport(int x, int y, int width, int height);

    [LibraryImport(Library, EntryPoint = "glScissor")]
    public static partial void Scissor(int x, int y, int width, int height);

    [LibraryImport(Library, EntryPoint = "glClearColor")]
    public static partial void ClearColor(float r, float g, float b, float a);

    [LibraryImport(Library, EntryPoint = "glClear")]
    public static partial void Clear(uint mask);

    [LibraryImport(Library, EntryPoint = "glCullFace")]
    public static partial void SetCullFace(uint face);

    [LibraryImport(Library, EntryPoint = "glFrontFace")]
    public static partial void FrontFace(uint winding);

    [LibraryImport(Library, EntryPoint = "glDepthFunc")]
    public static partial void DepthFunc(uint function);

    [LibraryImport(Library, EntryPoint = "glDepthMask")]
    public static partial void DepthMask(byte on);

    [LibraryImport(Library, EntryPoint = "glColorMask")]
    public static partial void ColorMask(byte r, byte g, byte b, byte a);

    [LibraryImport(Library, EntryPoint = "glBlendFunc")]
    public static partial void BlendFunc(uint source, uint target);

    [LibraryImport(Library, EntryPoint = "glBlendEquation")]
    public static partial void BlendEquation(uint equation);

    [LibraryImport(Library, EntryPoint = "glPolygonOffset")]
    public static partial void PolygonOffset(float factor, float units);

    [LibraryImport(Library, EntryPoint = "glPixelStorei")]
    public static partial void PixelStore(uint name, int value);

    [LibraryImport(Library, EntryPoint = "glReadPixels")]
    public static partial void ReadPixels(
        int x,
        int y,
        int width,
        int height,
        uint format,
        uint type,
        void* data
    );

    [LibraryImport(Library, EntryPoint = "glGenBuffers")]
    public static partial void GenBuffers(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glDeleteBuffers")]
    public static partial void DeleteBuffers(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glBindBuffer")]
    public static partial void BindBuffer(uint target, uint name);

    [LibraryImport(Library, EntryPoint = "glBufferData")]
    public static partial void BufferData(uint target, nint size, void* data, uint usage);

    [LibraryImport(Library, EntryPoint = "glGenVertexArrays")]
    public static partial void GenVertexArrays(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glDeleteVertexArrays")]
    public static partial void DeleteVertexArrays(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glBindVertexArray")]
    public static partial void BindVertexArray(uint name);

    [LibraryImport(Library, EntryPoint = "glEnableVertexAttribArray")]
    public static partial void EnableVertexAttribArray(uint index);

    [LibraryImport(Library, EntryPoint = "glVertexAttribPointer")]
    public static partial void VertexAttribPointer(
        uint index,
        int size,
        uint type,
        byte normalized,
        int stride,
        nint offset
    );

    [LibraryImport(Library, EntryPoint = "glVertexAttribDivisor")]
    public static partial void VertexAttribDivisor(uint index, uint divisor);

    [LibraryImport(Library, EntryPoint = "glDrawArrays")]
    public static partial void DrawArrays(uint mode, int first, int count);

    [LibraryImport(Library, EntryPoint = "glDrawElementsInstanced")]
    public static partial void DrawElementsInstanced(
        uint mode,
        int count,
        uint type,
        nint offset,
        int instances
    );

    [LibraryImport(Library, EntryPoint = "glGenTextures")]
    public static partial void GenTextures(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glDeleteTextures")]
    public static partial void DeleteTextures(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glActiveTexture")]
    public static partial void ActiveTexture(uint unit);

    [LibraryImport(Library, EntryPoint = "glBindTexture")]
    public static partial void BindTexture(uint target, uint name);

    [LibraryImport(Library, EntryPoint = "glBindSampler")]
    public static partial void BindSampler(uint unit, uint name);

    [LibraryImport(Library, EntryPoint = "glTexParameteri")]
    public static partial void TexParameter(uint target, uint name, uint value);

    [LibraryImport(Library, EntryPoint = "glTexParameterfv")]
    public static partial void TexParameters(uint target, uint name, float* values);

    [LibraryImport(Library, EntryPoint = "glTexImage2D")]
    public static partial void TexImage2D(
        uint target,
        int level,
        int format,
        int width,
        int height,
        int border,
        uint layout,
        uint type,
        void* data
    );

    [LibraryImport(Library, EntryPoint = "glGenFramebuffers")]
    public static partial void GenFramebuffers(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glDeleteFramebuffers")]
    public static partial void DeleteFramebuffers(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glBindFramebuffer")]
    public static partial void BindFramebuffer(uint target, uint name);

    [LibraryImport(Library, EntryPoint = "glFramebufferTexture2D")]
    public static partial void FramebufferTexture2D(
        uint target,
        uint attachment,
        uint kind,
        uint name,
        int level
    );

    [LibraryImport(Library, EntryPoint = "glFramebufferRenderbuffer")]
    public static partial void FramebufferRenderbuffer(uint target, uint attachment, uint kind, uint name);

    [LibraryImport(Library, EntryPoint = "glCheckFramebufferStatus")]
    public static partial uint CheckFramebufferStatus(uint target);

    [LibraryImport(Library, EntryPoint = "glBlitFramebuffer")]
    public static partial void BlitFramebuffer(
        int x0,
        int y0,
        int x1,
        int y1,
        int toX0,
        int toY0,
        int toX1,
        int toY1,
        uint mask,
        uint filter
    );

    [LibraryImport(Library, EntryPoint = "glDrawBuffer")]
    public static partial void DrawBuffer(uint buffer);

    [LibraryImport(Library, EntryPoint = "glReadBuffer")]
    public static partial void ReadBuffer(uint buffer);

    [LibraryImport(Library, EntryPoint = "glGenRenderbuffers")]
    public static partial void GenRenderbuffers(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glDeleteRenderbuffers")]
    public static partial void DeleteRenderbuffers(int count, uint* names);

    [LibraryImport(Library, EntryPoint = "glBindRenderbuffer")]
    public static partial void BindRenderbuffer(uint target, uint name);

    [LibraryImport(Library, EntryPoint = "glRenderbufferStorageMultisample")]
    public static partial void RenderbufferStorage(
        uint target,
        int samples,
        uint format,
        int width,
        int height
    );

    [LibraryImport(Library, EntryPoint = "glCreateShader")]
    public static partial uint CreateShader(uint kind);

    [LibraryImport(Library, EntryPoint = "glShaderSource")]
    public static partial void ShaderSource(uint shader, int count, byte** text, int* lengths);

    [LibraryImport(Library, EntryPoint = "glCompileShader")]
    public static partial void CompileShader(uint shader);

    [LibraryImport(Library, EntryPoint = "glGetShaderiv")]
    public static partial void GetShader(uint shader, uint name, int* value);

    [LibraryImport(Library, EntryPoint = "glGetShaderInfoLog")]
    public static partial void GetShaderInfoLog(uint shader, int size, int* length, byte* text);

    [LibraryImport(Library, EntryPoint = "glDeleteShader")]
    public static partial void DeleteShader(uint shader);

    [LibraryImport(Library, EntryPoint = "glCreateProgram")]
    public static partial uint CreateProgram();

    [LibraryImport(Library, EntryPoint = "glAttachShader")]
    public static partial void AttachShader(uint program, uint shader);

    [LibraryImport(Library, EntryPoint = "glLinkProgram")]
    public static partial void LinkProgram(uint program);

    [LibraryImport(Library, EntryPoint = "glGetProgramiv")]
    public static partial void GetProgram(uint program, uint name, int* value);

    [LibraryImport(Library, EntryPoint = "glUseProgram")]
    public static partial void UseProgram(uint program);

    [LibraryImport(Library, EntryPoint = "glGetUniformLocation", StringMarshalling = StringMarshalling.Utf8)]
    public static partial int GetUniformLocation(uint program, string name);

    [LibraryImport(Library, EntryPoint = "glUniform1i")]
    public static partial void Uniform(int location, int value);

    [LibraryImport(Library, EntryPoint = "glUniform4fv")]
    public static partial void Uniform4(int location, int count, float* values);

    [LibraryImport(Library, EntryPoint = "glUniformMatrix4fv")]
    public static partial void UniformMatrix(int location, int count, byte transpose, float* values);

    public static uint One(delegate* <int, uint*, void> make)
    {
        uint name;
        make(1, &name);
        return name;
    }
}
