using SkiaSharp;

namespace Engine;

/// <summary>An image in memory, rows from the top.</summary>
public class Texture : Asset, IOwnFormat
{
    private const int MaxSide = 8192;

    private byte[]? _packed;
    private SKBitmap? _bitmap;
    private SKImage? _image;

    protected Texture() { }

    public Texture(int width, int height)
    {
        if (width is < 1 or > MaxSide || height is < 1 or > MaxSide)
            throw new ArgumentOutOfRangeException(nameof(width), $"Invalid texture size {width}×{height}");
        (Width, Height) = (width, height);
        _bitmap = NewBitmap();
    }

    public int Width { get; protected set; }
    public int Height { get; protected set; }

    /// <summary>Incremented with each change, so that copies on the GPU can be updated.</summary>
    internal uint Version { get; private protected set; }

    internal SKBitmap? Bitmap
    {
        get
        {
            Complete();
            return _bitmap;
        }
    }

    /// <summary>The renderer's GPU texture.</summary>
    internal IDisposable? GpuCopy;

    /// <summary>A copy of all pixels, rows from the top; assign an array to change them.</summary>
    public Color[] Pixels
    {
        get
        {
            Color[] pixels = new Color[Width * Height];
            if (Bitmap is not { } bitmap)
                return pixels;
            Span<byte> bytes = bitmap.GetPixelSpan();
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
            if (Bitmap is not { } bitmap || value.Length != Width * Height)
                throw new ArgumentException($"{value.Length} pixels for a texture of {Width}×{Height}");
            if (bitmap.IsImmutable)
                _bitmap = bitmap = NewBitmap();
            unsafe
            {
                Span<byte> bytes = new((void*)bitmap.GetPixels(), value.Length * 4);
                for (int i = 0; i < value.Length; i++)
                    (bytes[i * 4], bytes[i * 4 + 1], bytes[i * 4 + 2], bytes[i * 4 + 3]) = (
                        Byte(value[i].R),
                        Byte(value[i].G),
                        Byte(value[i].B),
                        Byte(value[i].A)
                    );
            }
            bitmap.NotifyPixelsChanged();
            Forget();
        }
    }

    /// <summary>The Skia image for UI painting; null while there is nothing to show.</summary>
    internal virtual SKImage? Image
    {
        get
        {
            if (_image != null || Bitmap is not { } bitmap)
                return _image;
            // An image of an immutable bitmap shares its pixels instead of copying them.
            bitmap.SetImmutable();
            return _image = SKImage.FromBitmap(bitmap);
        }
    }

    /// <summary>
    /// Decodes a PNG, JPEG or WebP file; throws an <see cref="InvalidDataException"/> for anything else.
    /// </summary>
    public static Texture Decode(byte[] file, int maxSide = MaxSide)
    {
        Texture texture = Packed(file, maxSide);
        texture.Unpack();
        return texture;
    }

    internal override void Complete()
    {
        try
        {
            Unpack();
        }
        catch (InvalidDataException e)
        {
            ContentLoader.Report(AssetName, 0, e.Message);
        }
    }

    static Asset IOwnFormat.Read(string path) => Packed(File.ReadAllBytes(path), MaxSide);

    /// <summary>
    /// Reads only the image's size and decodes it on first use, because most images of hidden screens are never
    /// shown.
    /// </summary>
    private static Texture Packed(byte[] file, int maxSide)
    {
        using SKCodec codec = Open(file);
        SKImageInfo info = codec.Info;
        if (Math.Min(info.Width, info.Height) < 1 || Math.Max(info.Width, info.Height) > maxSide)
            throw new InvalidDataException($"Invalid image size {info.Width}×{info.Height}");
        return new()
        {
            Width = info.Width,
            Height = info.Height,
            _packed = file,
        };
    }

    private void Unpack()
    {
        if (_packed is not { } file)
            return;
        _packed = null;
        using SKCodec codec = Open(file);
        _bitmap = NewBitmap();
        SKCodecResult result = codec.GetPixels(_bitmap.Info, _bitmap.GetPixels());
        if (result is not (SKCodecResult.Success or SKCodecResult.IncompleteInput))
            throw new InvalidDataException($"The image is damaged ({result})");
    }

    private static SKCodec Open(byte[] file)
    {
        using SKData data = SKData.CreateCopy(file);
        return SKCodec.Create(data) ?? throw new InvalidDataException("Not an image");
    }

    private SKBitmap NewBitmap() =>
        new(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));

    private void Forget()
    {
        _image?.Dispose();
        _image = null;
        Version++;
    }

    private static byte Byte(float v) => (byte)(Math.Clamp(v, 0, 1) * 255 + 0.5f);
}
