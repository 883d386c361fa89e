namespace Engine;

/// <summary>Finds the positions where a line may be wrapped.</summary>
internal static class LineBreaks
{
    private const string NeverFirst =
        "、。，．！？：；）」』】〉》”’…ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.!?:;)%";
    private const string NeverLast = "（「『【〈《“‘(";

    public static bool IsAfter(string text, int at)
    {
        char c = text[at];
        // "15 %" stays together.
        if (c == ' ' && at + 1 < text.Length && text[at + 1] == '%')
            return false;
        if (c is ' ' or '\t' or '\u200B' or '\u3000')
            return true;
        if (at + 1 >= text.Length)
            return false;
        char next = text[at + 1];
        if (c is '-' or '\u2013' or '\u2014' or '/')
            return char.IsLetter(next);
        // Thai has no spaces between words, but a vowel written before its consonant always starts a syllable.
        if (next is >= '\u0E40' and <= '\u0E44')
            return c is >= '\u0E01' and <= '\u0E5B';
        return (IsIdeograph(c) || IsIdeograph(next))
            && !NeverFirst.Contains(next)
            && !NeverLast.Contains(c)
            && next != ' '
            && !char.IsLowSurrogate(next);
    }

    private static bool IsIdeograph(char c) =>
        c is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';
}
