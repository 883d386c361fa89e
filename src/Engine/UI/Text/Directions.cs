/*
 * Find splits a text into paragraphs and gives each character a level: 0 for left to right, 1 for
 * right to left, 2 for left-to-right letters and numbers within right-to-left text.
 * FindInParagraph first sets letters and digits, then fills the gaps, which needs the levels on
 * both sides. No state is kept between calls; levels must be at least as long as the text.
 */
namespace Engine;

/// <summary>
/// Finds the left-to-right and right-to-left parts of a text (bidi). Odd levels run from right to left.
/// </summary>
internal static class Directions
{
    /// <summary>
    /// The ranges also hold digits, marks and punctuation, so a hit need not be a letter.
    /// </summary>
    public static bool IsRightToLeft(char c) =>
        c
            is >= '\u0590'
                and <= '\u08FF'
                or >= '\uFB1D'
                and <= '\uFDFF'
                or >= '\uFE70'
                and <= '\uFEFC'
                or '\u200F';

    public static bool HasRightToLeft(ReadOnlySpan<char> text)
    {
        foreach (char c in text)
        {
            if (c >= '\u0590' && IsRightToLeft(c))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Fills in the bidi level of each character. The first letter determines the direction of a paragraph.
    /// </summary>
    public static void Find(ReadOnlySpan<char> text, Span<byte> levels)
    {
        for (int start = 0; start < text.Length; )
        {
            // A line break belongs to the paragraph it ends; without one IndexOf gives -1 and the
            // length becomes 0.
            int length = text[start..].IndexOf('\n') + 1;
            if (length == 0)
                length = text.Length - start;
            FindInParagraph(text.Slice(start, length), levels.Slice(start, length));
            start += length;
        }
    }

    private static void FindInParagraph(ReadOnlySpan<char> text, Span<byte> levels)
    {
        byte whole = 0;
        foreach (char c in text)
        {
            if (IsRightToLeft(c))
                whole = 1;
            else if (!char.IsLetter(c))
                continue;
            break;
        }
        const byte open = 255;
        for (int i = 0; i < text.Length; i++)
        {
            char c = text[i];
            // Digits run left to right even in Arabic script, so the first case leaves them out.
            // After a Hebrew letter a digit gets 2 even in a left-to-right paragraph.
            levels[i] =
                IsRightToLeft(c) && !char.IsDigit(c) ? (byte)1
                : char.IsLetter(c) || char.IsSurrogate(c) ? (byte)(whole == 0 ? 0 : 2)
                : char.IsDigit(c) ? (byte)(whole == 0 && !FollowsRightToLeft(text, i) ? 0 : 2)
                : open;
        }
        // Neutral characters take the direction of their neighbours if these agree, else that of the paragraph.
        for (int i = 0; i < text.Length; i++)
        {
            if (levels[i] != open)
                continue;
            int end = i;
            while (end < text.Length && levels[end] == open)
                end++;
            byte before = i == 0 ? whole : levels[i - 1];
            byte after = end == text.Length ? whole : levels[end];
            // In a right-to-left paragraph the space in "10 20" takes level 1, which keeps the two
            // numbers apart, while the point in "1.5" takes 2 and the number stays whole.
            bool areNumbers =
                i > 0 && end < text.Length && char.IsDigit(text[i - 1]) && char.IsDigit(text[end]);
            bool isInNumber = end == i + 1 && (text[i] is '.' or ',' or ':' or '/');
            byte level = before == after && (!areNumbers || isInNumber) ? before : whole;
            levels[i..end].Fill(level);
            i = end - 1;
        }
    }

    private static bool FollowsRightToLeft(ReadOnlySpan<char> text, int at)
    {
        // The nearest letter before the digit decides; other characters are skipped, back to the
        // start of the paragraph.
        for (int i = at - 1; i >= 0; i--)
        {
            if (char.IsLetter(text[i]))
                return IsRightToLeft(text[i]);
        }
        return false;
    }
}
