/*
 * Loads typefaces and keeps each with what is needed to draw and shape its text. Of serves the
 * game's own weights from files that ReadFiles unpacks once; With asks the system for a typeface
 * that has a given character. Both keep their results in static dictionaries from which nothing is
 * removed. The constructor prepares an SKFont for drawing and a HarfBuzz font that gets its tables
 * through Table.
 */
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>A font file: Skia draws it, HarfBuzz shapes its glyphs.</summary>
internal sealed class FontFace
{
    private static readonly Dictionary<int, FontFace> Own = [];
    /// <summary>
    /// Null is stored too, so a character that no font has is searched for once per weight.
    /// </summary>
    private static readonly Dictionary<(int Code, int Weight), FontFace?> Found = [];
    private static readonly Dictionary<nint, FontFace> System = [];
    private static Dictionary<string, byte[]>? _files;

    private readonly SKFont _font;

    private FontFace(SKTypeface typeface)
    {
        Typeface = typeface;
        _font = new SKFont(typeface, 16)
        {
            Subpixel = true,
            LinearMetrics = true,
            Edging = SKFontEdging.Antialias,
            Hinting = SKFontHinting.None,
        };
        // Read at size 16 and divided by it, before At can change the size. Skia's y axis points
        // down, so an ascent of -12 becomes 0.75.
        _font.GetFontMetrics(out SKFontMetrics metrics);
        (Ascent, Descent) = (-metrics.Ascent / 16, metrics.Descent / 16);
        Units = Math.Max(1, typeface.UnitsPerEm);
        // Only the tables that shaping needs: a font with all Chinese characters is large.
        using Face face = new((_, tag) => Table(typeface, tag));
        // The HarfBuzz font holds its own reference to the face, which is disposed when the
        // constructor ends.
        Shaper = new HarfBuzzSharp.Font(face);
        // With this scale, shaping results are in font units; times size / Units they fit the
        // drawn size.
        Shaper.SetScale(Units, Units);
        Shaper.SetFunctionsOpenType();
    }

    public SKTypeface Typeface { get; }
    public HarfBuzzSharp.Font Shaper { get; }
    public int Units { get; }

    /// <summary>Heights above and below the baseline, relative to the font size.</summary>
    public float Ascent { get; }
    public float Descent { get; }

    /// <summary>
    /// Each call changes and returns the same SKFont: use it before the next At on this face, and
    /// do not dispose it.
    /// </summary>
    public SKFont At(float size, float slant)
    {
        _font.Size = size;
        _font.SkewX = slant;
        return _font;
    }

    public bool Has(int code) => _font.ContainsGlyph(code);

    /// <summary>The game's typeface in a weight.</summary>
    public static FontFace Of(int weight)
    {
        if (Own.TryGetValue(weight, out FontFace? face))
            return face;
        _files ??= ReadFiles();
        // 450 falls to Inter-Regular, but is cached under 450, apart from 400.
        string name = weight switch
        {
            < 400 => "Inter-Light",
            < 500 => "Inter-Regular",
            < 600 => "Inter-Medium",
            < 700 => "Inter-SemiBold",
            _ => "Inter-Bold",
        };
        using SKData data = SKData.CreateCopy(_files[name]);
        return Own[weight] = new FontFace(SKTypeface.FromData(data));
    }

    /// <summary>An installed system font that has a character, or null.</summary>
    public static FontFace? With(int code, int weight)
    {
        if (Found.TryGetValue((code, weight), out FontFace? face))
            return face;
        SKTypeface typeface = SKFontManager.Default.MatchCharacter(
            null,
            weight,
            (int)SKFontStyleWidth.Normal,
            SKFontStyleSlant.Upright,
            null,
            code
        );
        if (typeface != null && !System.TryGetValue(typeface.Handle, out face))
            System[typeface.Handle] = face = new FontFace(typeface);
        return Found[(code, weight)] = face;
    }

    private static HarfBuzzSharp.Blob Table(SKTypeface typeface, Tag tag)
    {
        int size = typeface.GetTableSize(tag);
        if (size <= 0)
            return HarfBuzzSharp.Blob.Empty;
        // Once the blob exists it owns this memory and frees it through the callback; if reading
        // fails, it is freed below.
        nint memory = Marshal.AllocHGlobal(size);
        if (typeface.TryGetTableData(tag, 0, size, memory))
            return new(memory, size, MemoryMode.ReadOnly, () => Marshal.FreeHGlobal(memory));
        Marshal.FreeHGlobal(memory);
        return HarfBuzzSharp.Blob.Empty;
    }

    // The package stores the font files in a resource with its own index.
    private static Dictionary<string, byte[]> ReadFiles()
    {
        using Stream package = typeof(FontFace).Assembly.GetManifestResourceStream("Inter")!;
        using PEReader file = new(package, PEStreamOptions.PrefetchEntireImage);
        MetadataReader metadata = file.GetMetadataReader();
        ManifestResource resource = metadata
            .ManifestResources.Select(metadata.GetManifestResource)
            .First(r => metadata.GetString(r.Name) == "!AvaloniaResources");
        ReadOnlySpan<byte> all = file.GetSectionData(
                file.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress
            )
            .GetContent()
            .AsSpan()[(int)resource.Offset..];
        // A resource starts with its length in four bytes; the copy holds only what follows.
        byte[] bytes = all.Slice(4, BitConverter.ToInt32(all)).ToArray();
        BinaryReader reader = new(new MemoryStream(bytes));
        // File offsets count from this position: a first number of 100 gives 104, since it does
        // not include its own four bytes.
        int start = reader.ReadInt32() + 4;
        // Read only to move on to the number of files.
        reader.ReadInt32();
        Dictionary<string, byte[]> files = [];
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            string name = Path.GetFileNameWithoutExtension(reader.ReadString());
            // Arguments are evaluated from left to right, which must match the stored order:
            // offset, then length.
            files[name] = bytes.AsSpan(start + reader.ReadInt32(), reader.ReadInt32()).ToArray();
        }
        return files;
    }
}
