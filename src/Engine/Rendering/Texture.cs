using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture in memory, rows from the top.</summary>
public class Texture : Asset, IOwnFormat
{
    const int MaxSide = 8192;

    SKBitmap? _bitmap;
    SKImage? _image;

    protected Texture() { }

    public Texture(int width, int height)
    {
        if (width is < 1 or > MaxSide || height is < 1 or > MaxSide)
            throw new ArgumentOutOfRangeException(nameof(width), $"A texture of {width}×{height} pixels");
        _bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        (Width, Height) = (width, height);
    }

    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>Grows with each change, so that copies elsewhere know when they are old.</summary>
    internal uint Version { get; private protected set; }

    internal SKBitmap? Bitmap => _bitmap;

    /// <summary>What the window's renderer keeps for this texture.</summary>
    internal IDisposable? OnCard;

    /// <summary>A copy of all pixels, rows from the top; write a whole array back to change them.</summary>
    public Color[] Pixels
    {
        get
        {
            var pixels = new Color[Width * Height];
            if (_bitmap == null)
                return pixels;
            var bytes = _bitmap.GetPixelSpan();
            for (int i = 0; i < pixels.Length; i++)
                pixels[i] = new(
                    bytes[i * 4] / 255f,
                    bytes[i * 4 + 1] / 255f,
                    bytes[i * 4 + 2] / 255f,
                    bytes[i * 4 + 3] / 255f
                );
            return pixels;
        }
        set
        {
            if (_bitmap == null || value.Length != Width * Height)
                throw new ArgumentException($"{value.Length} pixels for a texture of {Width}×{Height}");
            unsafe
            {
                var bytes = new Span<byte>((void*)_bitmap.GetPixels(), value.Length * 4);
                for (int i = 0; i < value.Length; i++)
                    (bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) = (
                        Byte(value[i].R),
                        Byte(value[i].G),
                        Byte(value[i].B),
                        Byte(value[i].A)
                    );
            }
            _bitmap.NotifyPixelsChanged();
            Forget();
        }
    }

    /// <summary>The picture for the interface's painter; null while there is nothing to show.</summary>
    internal virtual SKImage? Image => _image ??= _bitmap == null ? null : SKImage.FromBitmap(_bitmap);

    /// <summary>Reads a PNG, JPEG or WebP file; throws <see cref="InvalidDataException"/> for anything else.</summary>
    public static Texture Decode(byte[] file, int maxSide = MaxSide)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("Not a picture");
        var info = codec.Info;
        if (Math.Min(info.Width, info.Height) < 1 || Math.Max(info.Width, info.Height) > maxSide)
            throw new InvalidDataException($"A picture of {info.Width}×{info.Height} pixels");
        var texture = new Texture(info.Width, info.Height);
        var result = codec.GetPixels(texture._bitmap!.Info, texture._bitmap.GetPixels());
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException($"A damaged picture ({result})");
        return texture;
    }

    static Asset IOwnFormat.Read(string path) => Decode(File.ReadAllBytes(path));

    void Forget()
    {
        _image?.Dispose();
        _image = null;
        Version++;
    }

    static byte Byte(float v) => (byte)(Math.Clamp(v, 0, 1) * 255 + 0.5f);
}
