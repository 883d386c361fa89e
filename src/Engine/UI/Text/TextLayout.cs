/*
 * Turns a text into positioned glyphs in three steps that must run in order. Shape cuts the text
 * into runs of one font, size, colour and direction and records the glyphs and character widths at
 * scale 1. Break divides those widths into lines for a limit and a scale, and can be repeated
 * cheaply because nothing is shaped again. Arrange then aligns the lines, places each glyph and
 * builds the draw calls; the character queries read the edges it stores. The shaping buffers are
 * static and shared by all layouts, so only one text may be shaped at a time.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The positions of a text's lines and characters, in canvas units from the rectangle's upper left corner, y down.
/// Character indices refer to the original text, including tags.
/// </summary>
public sealed class TextLayout
{
    /// <summary>
    /// Applied only when the glyphs are drawn. Shaping ignores it, so slanted text has the same
    /// widths as upright text.
    /// </summary>
    private const float Slant = -0.18f;
    /// <summary>
    /// Relative to the largest font size in a line. Place divides by it to get that size back from
    /// the line's height.
    /// </summary>
    private const float LineHeight = 1.21f;
    /// <summary>
    /// Absorbs rounding, so that a text given exactly its own measured width does not wrap.
    /// </summary>
    private const float Tolerance = 0.05f;

    private static readonly HarfBuzzSharp.Buffer Shaping = new();
    private static readonly SKTextBlobBuilder Builder = new();
    /// <summary>
    /// The characters handed to the shaper, with the same indices as the text. Only the first part,
    /// as long as the text, is valid; the rest is left over from other texts.
    /// </summary>
    private static char[] _shown = new char[256];
    /// <summary>
    /// Bidi level of each character; odd levels run from right to left.
    /// </summary>
    private static byte[] _levels = new byte[256];

    private readonly List<TextRun> _runs = [];
    /// <summary>
    /// This list and the next four are parallel, with one entry per glyph; a run finds its part by
    /// FirstGlyph and GlyphCount. Steps and offsets are at scale 1, places are final canvas
    /// positions.
    /// </summary>
    private readonly List<ushort> _glyphs = [];
    /// <summary>
    /// For each glyph the index of the character that it belongs to.
    /// </summary>
    private readonly List<int> _clusters = [];
    private readonly List<float> _steps = [];
    private readonly List<SKPoint> _offsets = [];
    private readonly List<SKPoint> _places = [];
    private readonly List<TextLine> _lines = [];
    /// <summary>
    /// Scratch list of Place: the runs of one line, by index, from left to right.
    /// </summary>
    private readonly List<int> _order = [];

    // For each character its width at scale 1 (NaN inside a tag), and where it starts and ends in reading direction.
    private readonly List<float> _widths = [];
    private readonly List<float> _starts = [];
    private readonly List<float> _ends = [];
    private string _text = "";
    private TextFormat _format;
    private bool _isRightToLeft;

    public IReadOnlyList<TextLine> Lines => _lines;

    /// <summary>Font size relative to the requested one, after shrinking to fit.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Some of the text runs from right to left.</summary>
    internal bool IsRightToLeft => _isRightToLeft;

    /// <summary>
    /// The blobs belong to this layout. Arrange disposes them, so none may be kept beyond the next
    /// call.
    /// </summary>
    internal List<TextDrawCall> Inks { get; } = [];

    /// <summary>
    /// The edge at which a character starts: the left one, or the right one if it is read from right to left. For an index
    /// equal to the text's length the end of the last character.
    /// </summary>
    public float X(int character)
    {
        // An empty text still gets one line from Break, so its caret position follows the
        // alignment.
        if (_starts.Count == 0 || _lines.Count == 0)
            return _lines.Count == 0 ? 0 : _lines[0].Left;
        if (character < _starts.Count)
            return _starts[Math.Max(0, character)];
        int last = _starts.Count - 1;
        // After a final line feed the caret belongs on the empty last line, not at the end of the
        // line before.
        return _text[last] == '\n' ? _lines[^1].Left : _ends[last];
    }

    /// <summary>The left and right edge of a character.</summary>
    internal (float Left, float Right) Extent(int character)
    {
        (float start, float end) = (_starts[character], _ends[character]);
        return start < end ? (start, end) : (end, start);
    }

    public float Width(int character)
    {
        // The cast turns a negative index into a huge one, so a single comparison rejects both
        // ends of the range.
        float width = (uint)character < (uint)_widths.Count ? _widths[character] : 0;
        return float.IsNaN(width) ? 0 : width * Scale;
    }

    public int LineOf(int character)
    {
        for (int i = 0; i < _lines.Count; i++)
        {
            if (character < _lines[i].End)
                return i;
        }
        return Math.Max(0, _lines.Count - 1);
    }

    /// <summary>The index of the gap between characters that is nearest to a point.</summary>
    public int CharacterAt(Vector2 point)
    {
        if (_lines.Count == 0)
            return 0;
        int at = 0;
        // A point above the text selects the first line, one below it the last.
        while (at < _lines.Count - 1 && point.Y >= _lines[at].Top + _lines[at].Height)
            at++;
        TextLine line = _lines[at];
        if (_isRightToLeft)
            return Nearest(line, point.X);
        for (int i = line.Start; i < line.End; i++)
        {
            // The left half of a character means the gap before it, the right half the next gap.
            // Stopping at the line feed keeps a point far to the right on this line.
            if (_text[i] == '\n' || !float.IsNaN(_widths[i]) && point.X < _starts[i] + Width(i) / 2)
                return i;
        }
        // The end of a line that is followed by another is already the first gap of the next one,
        // so the last gap here is one character earlier.
        return at < _lines.Count - 1 ? line.End - 1 : line.End;
    }

    // With both directions in a line, neighbouring characters may be far apart.
    private int Nearest(in TextLine line, float x)
    {
        (int nearest, float distance) = (line.Start, float.PositiveInfinity);
        for (int i = line.Start; i < line.End; i++)
        {
            // Tags and characters merged into another glyph have no extent of their own.
            if (_starts[i] == _ends[i])
                continue;
            if (MathF.Abs(x - _starts[i]) < distance)
                (nearest, distance) = (i, MathF.Abs(x - _starts[i]));
            if (MathF.Abs(x - _ends[i]) >= distance)
                continue;
            (nearest, distance) = (i + 1, MathF.Abs(x - _ends[i]));
            // Characters that are drawn as one glyph with this one.
            while (nearest < line.End && _widths[nearest] == 0 && _text[nearest] != '\n')
                nearest++;
        }
        return nearest;
    }

    /// <summary>
    /// Shapes the glyphs. The result is independent of width and scale, so this is done once per text.
    /// </summary>
    internal void Shape(string text, in TextFormat format)
    {
        (_text, _format) = (text, format);
        _runs.Clear();
        _glyphs.Clear();
        _clusters.Clear();
        _steps.Clear();
        _offsets.Clear();
        // SetCount can expose old values. The widths are cleared below because Close adds to them;
        // the starts and ends are written by Place.
        CollectionsMarshal.SetCount(_widths, text.Length);
        CollectionsMarshal.SetCount(_starts, text.Length);
        CollectionsMarshal.SetCount(_ends, text.Length);
        if (_shown.Length < text.Length)
        {
            _shown = new char[text.Length * 2];
            _levels = new byte[text.Length * 2];
        }
        Span<float> widths = CollectionsMarshal.AsSpan(_widths);
        widths.Clear();
        Span<char> shown = _shown.AsSpan(0, text.Length);
        Span<byte> levels = _levels.AsSpan(0, text.Length);
        // Each replacement, here and below, puts one char in place of one char. Indices into the
        // shown characters, the levels and the text must stay the same.
        for (int i = 0; i < text.Length; i++)
            shown[i] = format.IsUpper || IsSmallAmongCapitals(text, i) ? Capital(text[i]) : text[i];
        // A small "i" has its dot already; as a mark it would be drawn beside it.
        for (int i = 1; i < text.Length; i++)
            if (shown[i] == '\u0307' && shown[i - 1] == 'i')
                shown[i] = '\u200C';
        _isRightToLeft = Directions.HasRightToLeft(text);
        if (_isRightToLeft)
            Directions.Find(text, levels);
        else
            levels.Clear();

        TextTags tags = new(text, format);
        // A negative start means that no run is open.
        TextRun run = new() { Start = -1 };
        for (int i = 0; i < text.Length; )
        {
            int tag = format.HasTags ? tags.Read(i) : 0;
            if (tag > 0)
            {
                // A run is a contiguous range for the shaper, so it has to end before the tag, or
                // the tag would become glyphs. The run keeps its own copy of the format, which the
                // tag may just have changed.
                Close(ref run, i);
                widths.Slice(i, tag).Fill(float.NaN);
                i += tag;
                continue;
            }
            if (text[i] is '\n' or '\r')
            {
                // The line break gets no glyph and keeps width 0.
                Close(ref run, i++);
                continue;
            }
            // Both halves of a surrogate pair are looked up as one code and must stay in the same
            // run.
            bool isPair =
                char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]);
            int code = isPair ? char.ConvertToUtf32(text[i], text[i + 1]) : shown[i];
            SKPath? icon = UiKit.IconFor(code);
            FontFace face = FaceFor(code, tags.Weight, run.Start >= 0 ? run.Face : null);
            float slant = tags.IsSlanted ? Slant : 0;
            // An icon is alone in its run: it starts a new one, and whatever follows it does too.
            if (
                run.Start < 0
                || icon != null
                || run.Icon != null
                || run.Face != face
                || run.Size != tags.Size
                || run.Slant != slant
                || run.HasColor != tags.HasColor
                || run.Color != tags.Color
                || run.Level != levels[i]
            )
            {
                Close(ref run, i);
                run = new TextRun
                {
                    Start = i,
                    Face = face,
                    Size = tags.Size,
                    Slant = slant,
                    Color = tags.Color,
                    HasColor = tags.HasColor,
                    Level = levels[i],
                    Icon = icon,
                };
            }
            i += isPair ? 2 : 1;
        }
        Close(ref run, text.Length);
        CollectionsMarshal.SetCount(_places, _glyphs.Count);
    }

    /// <summary>
    /// Breaks the text into lines and returns its size. Without a limit, lines end only at line feeds.
    /// </summary>
    internal Vector2 Break(float limit, float scale)
    {
        Scale = scale;
        _lines.Clear();
        Vector2 size = Vector2.Zero;
        Span<float> widths = CollectionsMarshal.AsSpan(_widths);
        (int start, float x) = (0, 0f);
        (int breakAt, int i) = (-1, 0);
        for (; i < _text.Length; i++)
        {
            // The line feed belongs to the line that it ends.
            if (_text[i] == '\n')
            {
                End(start, i + 1, ref size);
                (start, x, breakAt) = (i + 1, 0, -1);
                continue;
            }
            if (float.IsNaN(widths[i]))
                continue;
            float width = widths[i] * scale;
            // Spaces may hang over the edge, and characters of width 0 stay with their glyph.
            // Requiring something on the line already puts at least one character on each, so the
            // loop advances even if the limit is narrower than a letter.
            if (x + width > limit + Tolerance && width > 0 && _text[i] != ' ' && i > start && x > 0)
            {
                // Without a place to wrap, the word is split here. With letters 10 wide, a space
                // of 5 and a limit of 30, "ab cd" reaches 25 after the space and would reach 35
                // with "c", so the line ends at 3, after the space.
                int end = breakAt > start ? breakAt : i;
                End(start, end, ref size);
                (start, x, breakAt) = (end, 0, -1);
                // The loop's increment leads to the first character of the new line; characters
                // after the break are measured again.
                i = end - 1;
                continue;
            }
            x += width;
            if (LineBreaks.IsAfter(_text, i))
                breakAt = i + 1;
        }
        // An empty text, or one that ends with a line feed, gets an empty line for the caret.
        if (start < _text.Length || _text.Length == 0 || _text[^1] == '\n')
            End(start, _text.Length, ref size);
        return size;
    }

    /// <summary>As much of a single line as fits, followed by "…".</summary>
    internal string Shorten(float width)
    {
        // Reserves one font size for the "…" instead of measuring it.
        float left = width - _format.Size * Scale;
        int end = 0;
        for (int i = 0; i < _text.Length; i++)
        {
            left -= Width(i);
            if (left < 0)
                break;
            // Never ends between the halves of a surrogate pair. Tags after the last character
            // that fits are dropped; if nothing fits, only "…" remains.
            if (!float.IsNaN(_widths[i]) && !char.IsHighSurrogate(_text[i]))
                end = i + 1;
        }
        return _text[..end].TrimEnd() + "…";
    }

    /// <summary>Positions the lines in a rectangle and creates the glyph runs to draw.</summary>
    internal void Arrange(Vector2 room, Align align)
    {
        foreach (TextDrawCall ink in Inks)
            ink.Blob?.Dispose();
        Inks.Clear();
        float height = _lines.Count == 0 ? 0 : _lines[^1].Top + _lines[^1].Height;
        // Alignments are numbered in rows of three: the quotient selects top, middle or bottom,
        // the remainder left, centre or right. For 5, half of the free height and all of the free
        // width go before the text. The offset is added to the lines' tops, so each call needs a
        // new Break first.
        float down = (room.Y - height) * ((int)align / 3 * 0.5f);
        float side = (int)align % 3 * 0.5f;
        for (int i = 0; i < _lines.Count; i++)
        {
            TextLine line = _lines[i];
            line = line with { Left = (room.X - line.Width) * side, Top = line.Top + down };
            _lines[i] = line;
            Place(line);
        }
        Ink();
    }

    private void End(int start, int end, ref Vector2 size)
    {
        Span<float> widths = CollectionsMarshal.AsSpan(_widths);
        // Trailing spaces do not count, or centred and right-aligned lines would look shifted.
        int visible = VisibleEnd(start, end);
        float width = 0f;
        for (int i = start; i < visible; i++)
        {
            if (!float.IsNaN(widths[i]))
                width += widths[i];
        }
        float letters = 0f;
        // The largest run that touches the line sets its height, icons included. A line without
        // runs uses the size of the format.
        foreach (ref TextRun run in CollectionsMarshal.AsSpan(_runs))
        {
            if (run.Start < end && run.End > start)
                letters = MathF.Max(letters, run.Size);
        }
        if (letters == 0)
            letters = _format.Size;
        float height = letters * LineHeight * Scale;
        _lines.Add(new(start, end, 0, size.Y, width * Scale, height));
        size = new(MathF.Max(size.X, width * Scale), size.Y + height);
    }

    private int VisibleEnd(int start, int end)
    {
        // Also steps over tags, so that spaces in front of a closing tag are found.
        while (end > start && (_text[end - 1] is ' ' or '\n' or '\r' || float.IsNaN(_widths[end - 1])))
            end--;
        return end;
    }

    private void Place(in TextLine line)
    {
        Span<TextRun> runs = CollectionsMarshal.AsSpan(_runs);
        _order.Clear();
        for (int r = 0; r < runs.Length; r++)
        {
            // A wrapped run is in several lines; the glyph loop below picks the ones of this line.
            if (runs[r].Start < line.End && runs[r].End > line.Start)
                _order.Add(r);
        }
        if (_isRightToLeft)
            Reorder(runs);
        FontFace face = FontFace.Of(_format.Weight);
        float letters = line.Height / LineHeight;
        // Centres ascent plus descent in the line. All runs share this baseline, taken from the
        // text's base font, so fallback fonts and mixed sizes stay level.
        float baseline =
            line.Top + (line.Height - (face.Ascent + face.Descent) * letters) / 2 + face.Ascent * letters;
        int visible = VisibleEnd(line.Start, line.End);
        Span<float> starts = CollectionsMarshal.AsSpan(_starts);
        Span<float> ends = CollectionsMarshal.AsSpan(_ends);
        Span<SKPoint> places = CollectionsMarshal.AsSpan(_places);
        float x = line.Left;
        foreach (int r in _order)
        {
            ref TextRun run = ref runs[r];
            // The shaper returns glyphs from left to right even for right-to-left runs, so x only
            // has to advance.
            for (int g = run.FirstGlyph; g < run.FirstGlyph + run.GlyphCount; g++)
            {
                int cluster = _clusters[g];
                if (cluster < line.Start || cluster >= line.End)
                    continue;
                // Trailing spaces of a right-to-left line would shift it to the right.
                if (cluster >= visible && _isRightToLeft)
                {
                    places[g] = new(x, baseline);
                    starts[cluster] = ends[cluster] = run.Level % 2 == 1 ? line.Left : line.Left + line.Width;
                    continue;
                }
                // The first glyph of a cluster sets the edges for the whole cluster. With x at 30
                // and a width of 10, a character starts at 30 and ends at 40, or the reverse if
                // read from right to left.
                if (g == run.FirstGlyph || _clusters[g - 1] != cluster)
                {
                    float right = x + _widths[cluster] * Scale;
                    (starts[cluster], ends[cluster]) = run.Level % 2 == 1 ? (right, x) : (x, right);
                }
                // The offset moves only this glyph, such as an accent, and not the ones after it.
                places[g] = new(x + _offsets[g].X * Scale, baseline + _offsets[g].Y * Scale);
                x += _steps[g] * Scale;
            }
        }
        // Tags, and characters that are drawn as one glyph with the previous one, are at the end of that glyph.
        float at = line.Left;
        for (int i = line.Start; i < line.End; i++)
        {
            if (!float.IsNaN(_widths[i]) && _widths[i] > 0)
                at = ends[i];
            else
                starts[i] = ends[i] = at;
        }
    }

    // Bidi reordering: reverses all runs of a level or above together, starting with the highest level.
    private void Reorder(Span<TextRun> runs)
    {
        int highest = 0;
        foreach (int r in _order)
            highest = Math.Max(highest, runs[r].Level);
        // Runs of levels 0, 1, 2, 1 named A B C D: level 2 reverses C alone, level 1 reverses B C
        // D, which gives A D C B.
        for (int level = highest; level > 0; level--)
        {
            for (int i = 0; i < _order.Count; i++)
            {
                int end = i;
                while (end < _order.Count && runs[_order[end]].Level >= level)
                    end++;
                if (end == i)
                    continue;
                _order.Reverse(i, end - i);
                // The run at this index is known to be below the level, so the loop may skip it.
                i = end;
            }
        }
    }

    // One text blob per colour; icons are separate.
    private void Ink()
    {
        Span<TextRun> runs = CollectionsMarshal.AsSpan(_runs);
        Span<ushort> glyphs = CollectionsMarshal.AsSpan(_glyphs);
        Span<SKPoint> places = CollectionsMarshal.AsSpan(_places);
        for (int first = 0; first < runs.Length; first++)
        {
            ref TextRun lead = ref runs[first];
            if (lead.Icon != null)
            {
                float size = lead.Size * Scale;
                SKPoint at = places[lead.FirstGlyph];
                // The position is on the baseline, while icons are drawn from their upper left
                // corner: at size 20 that is 17.2 higher.
                Inks.Add(
                    new(null, lead.Icon, lead.HasColor, lead.Color, new(at.X, at.Y - size * 0.86f), size)
                );
                continue;
            }
            // An earlier run of this colour has already collected this one into its blob.
            if (IsInked(runs, first))
                continue;
            int count = 0;
            for (int r = first; r < runs.Length; r++)
            {
                ref TextRun run = ref runs[r];
                if (run.Icon != null || run.GlyphCount == 0 || !SameColor(run, lead))
                    continue;
                // Positions are absolute, so runs of different fonts, sizes and lines can share a
                // blob.
                Builder.AddPositionedRun(
                    glyphs.Slice(run.FirstGlyph, run.GlyphCount),
                    run.Face.At(run.Size * Scale, run.Slant),
                    places.Slice(run.FirstGlyph, run.GlyphCount)
                );
                count++;
            }
            if (count > 0 && Builder.Build() is { } blob)
                Inks.Add(new(blob, null, lead.HasColor, lead.Color, default, 0));
        }
    }

    private static bool IsInked(Span<TextRun> runs, int at)
    {
        for (int r = 0; r < at; r++)
        {
            if (runs[r].Icon == null && SameColor(runs[r], runs[at]))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Text without a colour of its own is painted differently from text with a tag's colour, so
    /// the flag counts as well.
    /// </summary>
    private static bool SameColor(in TextRun a, in TextRun b) =>
        a.HasColor == b.HasColor && a.Color == b.Color;

    /// <summary>
    /// Shapes the open run up to the end, which is exclusive, stores it and leaves no run open.
    /// Does nothing if none is open, so callers need not check.
    /// </summary>
    private void Close(ref TextRun run, int end)
    {
        if (run.Start < 0)
            return;
        run.End = end;
        run.FirstGlyph = _glyphs.Count;
        if (run.Icon != null)
        {
            // A placeholder glyph lets Place position the icon like a letter. Ink does not draw
            // it.
            _glyphs.Add(0);
            _clusters.Add(run.Start);
            _steps.Add(run.Size * 1.08f);
            _offsets.Add(default);
            _widths[run.Start] = run.Size * 1.08f;
        }
        else
        {
            Shaping.ClearContents();
            // The whole text is passed as context, so letters at the edge of a run can still take
            // their joined forms, and clusters are indices into the whole text.
            Shaping.AddUtf16(_shown.AsSpan(0, _text.Length), run.Start, end - run.Start);
            // Has to be set before the guess, which only fills in what is missing.
            Shaping.Direction = run.Level % 2 == 1 ? Direction.RightToLeft : Direction.LeftToRight;
            Shaping.GuessSegmentProperties();
            run.Face.Shaper.Shape(Shaping);
            ReadOnlySpan<GlyphInfo> infos = Shaping.GetGlyphInfoSpan();
            ReadOnlySpan<GlyphPosition> positions = Shaping.GetGlyphPositionSpan();
            float unit = run.Size / run.Face.Units;
            for (int i = 0; i < infos.Length; i++)
            {
                int cluster = (int)infos[i].Cluster;
                float step = positions[i].XAdvance * unit;
                // Marks without an advance get no spacing, which would detach what follows from
                // their letter.
                if (step > 0)
                    step += _format.Spacing * run.Size;
                _glyphs.Add((ushort)infos[i].Codepoint);
                _clusters.Add(cluster);
                _steps.Add(step);
                // The shaper's y axis points up, the canvas's down.
                _offsets.Add(new(positions[i].XOffset * unit, -positions[i].YOffset * unit));
                // Several glyphs of one character add up. If "ffi" becomes one glyph, the first
                // letter gets its whole width and the others keep 0, which Break and Place rely
                // on.
                _widths[cluster] += step;
            }
        }
        run.GlyphCount = _glyphs.Count - run.FirstGlyph;
        _runs.Add(run);
        run = new TextRun { Start = -1 };
    }

    private static FontFace FaceFor(int code, int weight, FontFace? before)
    {
        FontFace own = FontFace.Of(weight);
        // Codes below this limit are not looked up; the font of the weight is used as it is.
        if (code < 0x250)
            return own;
        // Combining marks and joiners use the font of the letter that they belong to.
        if (before != null && before != own && before.Has(code))
            return before;
        // If no font has the character, the font of the weight is used anyway, so there is always
        // a face.
        return own.Has(code) ? own : FontFace.With(code, weight) ?? own;
    }

    /// <summary>
    /// An "ß" in a text converted by <see cref="string.ToUpperInvariant"/>, which leaves it in lower case.
    /// </summary>
    private static bool IsSmallAmongCapitals(string text, int i) =>
        text[i] == 'ß' && i > 1 && char.IsUpper(text[i - 1]) && char.IsUpper(text[i - 2]);

    /// <summary>Upper case, including "ß", which .NET leaves unchanged.</summary>
    private static char Capital(char letter) => letter == 'ß' ? 'ẞ' : char.ToUpperInvariant(letter);
}
