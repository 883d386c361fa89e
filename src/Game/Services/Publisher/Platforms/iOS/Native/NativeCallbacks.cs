namespace Ostrel.iOS;

// Callback types of the library, one per parameter list. Callbacks have a token, events do not.

public delegate void SignalCallback(nint token);
public delegate void TextCallback(nint token, string? text);
public delegate void FlagCallback(nint token, bool flag);
public delegate void NumberCallback(nint token, int number);
public delegate void AnswerCallback(nint token, string? result, string? error);
public delegate void MembershipCallback(nint token, bool isMember, string? error);
public delegate void SignalEvent();
public delegate void TextEvent(string? text);
public delegate void FlagEvent(bool flag);
public delegate nint AllocationCallback(int byteCount);
