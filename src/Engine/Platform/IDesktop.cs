using System.Numerics;

namespace Engine;

/// <summary>The window with its keys, mouse, clipboard and loudspeaker. Without one, everything but pictures runs on.</summary>
public interface IDesktop
{
    /// <summary>Size of the picture in pixels.</summary>
    Vector2 Size { get; }

    string Clipboard { get; set; }

    /// <summary>The pointer is hidden and held in place; only its movement counts.</summary>
    bool CapturesPointer { get; set; }

    /// <summary>First thing in a frame: writes down what the user did since the last one.</summary>
    void Poll(InputFrame input);

    /// <summary>Last thing in a frame: draws what all cameras see and the interface above it.</summary>
    void Draw();

    /// <summary>Much was just released: gives the memory back to the system. May take as long as a few frames.</summary>
    void TrimMemory() { }

    /// <summary>Opens an address that was checked, in the user's browser.</summary>
    void OpenAddress(string url);
}
