namespace Engine.Desktop;

/// <summary>A texture on the GPU.</summary>
internal sealed unsafe class GpuTexture : IDisposable
{
    private uint _name,
        _version;

    /// <summary>The GL id of a texture, which is uploaded if it is new or has changed.</summary>
    public static uint Of(Texture texture)
    {
        if (texture is RenderTexture target)
            return (target.Framebuffer as Framebuffer)?.Texture ?? 0;
        if (texture.GpuCopy is not GpuTexture picture)
        {
            texture.GpuCopy = picture = new() { _name = Gl.One(Gl.GenTextures), _version = uint.MaxValue };
            GpuResources.Add(texture, picture);
        }
        if (picture._version == texture.Version || texture.Bitmap is not { } bitmap)
            return picture._name;
        picture._version = texture.Version;
        Gl.BindTexture(Gl.Texture2D, picture._name);
        Gl.TexImage2D(
            Gl.Texture2D,
            0,
            (int)Gl.Rgba8,
            texture.Width,
            texture.Height,
            0,
            Gl.Rgba,
            Gl.UnsignedByte,
            (void*)bitmap.GetPixels()
        );
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureMinFilter, Gl.Linear);
        Gl.TexParameteri(Gl.Texture2D, Gl.TextureMagFilter, Gl.Linear);
        return picture._name;
    }

    public void Dispose()
    {
        uint name = _name;
        Gl.DeleteTextures(1, &name);
    }
}
