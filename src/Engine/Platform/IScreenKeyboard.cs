namespace Engine;

/// <summary>The on-screen keyboard of a device. It owns the text while it is open.</summary>
public interface IScreenKeyboard
{
    enum Status
    {
        /// <summary>Not opened yet, or closed without a result.</summary>
        Hidden,
        Open,
        Done,
        Canceled,
    }

    /// <param name="Kind">See <see cref="TextInput.keyboardType"/>.</param>
    /// <param name="IsSecure">The text is a password: hidden, and not learnt for suggestions.</param>
    /// <param name="HidesOwnLine">The game shows the text, so the keyboard needs no input line of its own.</param>
    readonly record struct Request(
        string Text,
        int Kind,
        bool Corrects,
        bool IsMultiLine,
        bool IsSecure,
        bool HidesOwnLine
    );

    Status State { get; }
    string Text { get; set; }

    /// <summary>Null if the keyboard can't report it.</summary>
    (int Start, int Length)? Selection { get; }

    /// <summary><see cref="Status.Open"/> applies when this returns.</summary>
    void Open(Request request);

    void Close();
}
