namespace Engine;

/// <summary>The keyboard on the screen of a device without keys. It holds the text while it is open.</summary>
public interface IScreenKeyboard
{
    public enum Status
    {
        /// <summary>Never opened, or put away without an answer.</summary>
        Hidden,
        Open,
        Done,
        Canceled,
    }

    /// <param name="Kind">See <see cref="TextInput.keyboardType"/>.</param>
    /// <param name="IsSecure">What is typed is neither shown nor learnt.</param>
    /// <param name="HidesOwnLine">The game shows the text; the keyboard needs no line for it.</param>
    public readonly record struct Request(
        string Text,
        int Kind,
        bool Corrects,
        bool IsMultiLine,
        bool IsSecure,
        bool HidesOwnLine
    );

    Status State { get; }
    string Text { get; set; }

    /// <summary>None where the keyboard can't tell.</summary>
    (int Start, int Length)? Selection { get; }

    /// <summary>It is <see cref="Status.Open"/> when this returns.</summary>
    void Open(Request request);

    void Close();
}
