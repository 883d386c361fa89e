using System.Text;

namespace Utils;

/// <summary>
/// Reorders the segments and tags of a right-to-left text, so that it reads correctly in a left-to-right text layout.
/// The characters within a segment keep their order.
/// </summary>
public static class ArabicStringsFixer
{
    /// <summary>A rich-text tag or a line break in a text.</summary>
    public sealed record Tag(int openIndex, int closeIndex, string value)
    {
        /// <summary>The tag without its brackets.</summary>
        public string Body { get; } = value.Length > 1 ? value[1..^1] : "";

        public string? Name =>
            Body.Length <= 2
                ? Body.Contains('i')
                    ? "i"
                    : Body.Contains('b')
                        ? "b"
                        : null
                : Body.Contains("color")
                    ? "color"
                    : Body.Contains("size")
                        ? "size"
                        : null;
    }

    /// <summary>A segment of plain text, a tag or a line break.</summary>
    public sealed class StringData(int index, string line, bool isTag)
    {
        public readonly int index = index;
        public string line = line;
        public readonly bool isTag = isTag;

        public override string ToString() => line;
    }

    public static string? FixArabic(string line) => FixArabic(line, out _, out _);

    /// <summary>Null if the tags are not balanced.</summary>
    public static string? FixArabic(string line, out List<StringData> split, out List<StringData>? result)
    {
        List<StringData> pieces = SplitString(line);
        split = pieces.ConvertAll(p => new StringData(p.index, p.line, p.isTag));
        result = null;
        if (!FlipTags(pieces))
        {
            Logger.LogErrorFormat("Failed to flip tags in arabic string: {0}", line);
            return null;
        }
        pieces.Reverse();
        result = pieces;
        return string.Concat(pieces);
    }

    /// <summary>
    /// Closes all open tags at the end of each line and reopens them in the next. The lines are returned in reverse
    /// order.
    /// </summary>
    public static string FixRichTextTags(string text)
    {
        string[] lines = text.Split('\n', StringSplitOptions.RemoveEmptyEntries);
        List<Tag> open = [];
        for (int i = lines.Length - 1; i >= 0; i--)
        {
            StringBuilder line = new();
            foreach (Tag tag in open)
                line.Append(tag.value);
            foreach (Tag tag in FindTags(lines[i]))
            {
                if (!tag.Body.Contains('/'))
                    open.Add(tag);
                else if (open.Count > 0)
                    open.RemoveAt(open.Count - 1);
            }
            line.Append(lines[i]);
            for (int t = open.Count - 1; t >= 0; t--)
                if (open[t].Name is { } name)
                    line.Append($"</{name}>");
            lines[i] = line.ToString();
        }
        return string.Join('\n', lines);
    }

    /// <summary>Reverses the order of the segments within each line; the lines keep their order.</summary>
    public static string BuildNewString(List<StringData> pieces)
    {
        StringBuilder text = new();
        List<StringData> line = [];
        foreach (StringData piece in pieces)
        {
            if (piece.line != "\n")
            {
                line.Insert(0, piece);
                continue;
            }
            text.AppendJoin("", line).Append('\n');
            line.Clear();
        }
        return text.AppendJoin("", line).ToString();
    }

    public static bool IsRtl(string text)
    {
        foreach (char c in text)
            if (c is >= '\u0600' and <= '\u06FF' or >= '\uFE70' and <= '\uFEFF')
                return true;
        return false;
    }

    public static List<StringData> SplitString(string text)
    {
        List<StringData> pieces = [];
        int end = 0;
        foreach (Tag tag in FindTags(text))
        {
            if (tag.openIndex > end)
                pieces.Add(new StringData(pieces.Count, text[end..tag.openIndex], false));
            pieces.Add(new StringData(pieces.Count, tag.value, true));
            end = tag.closeIndex + 1;
        }
        if (end < text.Length || pieces.Count == 0)
            pieces.Add(new StringData(pieces.Count, text[end..], false));
        return pieces;
    }

    public static List<Tag> FindTags(string text)
    {
        List<Tag> tags = [];
        int open = -1;
        for (int i = 0; i < text.Length; i++)
        {
            switch (text[i])
            {
                case '\n':
                    // A tag cannot contain a line break.
                    open = -1;
                    tags.Add(new Tag(i, i, "\n"));
                    break;
                case '<':
                    open = i;
                    break;
                case '>' when open >= 0:
                    tags.Add(new Tag(open, i, text[open..(i + 1)]));
                    open = -1;
                    break;
                case '>':
                    Logger.LogErrorFormat("Failed to find tags in arabic string: {0}", text);
                    break;
            }
        }
        return tags;
    }

    /// <summary>Swaps opening and closing tags; returns false if they are not balanced.</summary>
    public static bool FlipTags(List<StringData> pieces)
    {
        Stack<StringData> open = new();
        foreach (StringData piece in pieces)
        {
            if (!piece.isTag || piece.line == "\n")
                continue;
            if (!piece.line.Contains("</"))
                open.Push(piece);
            else if (open.TryPop(out StringData? opening))
                FlipValues(opening, piece);
            else
                return false;
        }
        return open.Count == 0;
    }

    public static void FlipValues(StringData a, StringData b) => (a.line, b.line) = (b.line, a.line);
}
