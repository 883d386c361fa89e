using System.Numerics;

namespace Engine;

/// <summary>The window with its input, clipboard and sound device. Without one the game runs headless.</summary>
public interface IDesktop
{
    /// <summary>Size of the framebuffer in pixels.</summary>
    Vector2 Size { get; }

    string Clipboard { get; set; }

    /// <summary>Whether the pointer is hidden and locked, so that only its movement is reported.</summary>
    bool CapturesPointer { get; set; }

    /// <summary>
    /// The character that the player's keyboard layout has on a key, a capital if it is a letter. Null if that is
    /// unknown or not Latin.
    /// </summary>
    char? FindCharacter(Key key) => null;

    /// <summary>Called at the start of a frame: records the input since the last one.</summary>
    void Poll(InputFrame input);

    /// <summary>Called at the end of a frame: renders all cameras, then the UI.</summary>
    void Draw();

    /// <summary>
    /// Paints the UI as it is now without showing it. What is painted for the first time takes many times as long, because
    /// its shapes, letters and shaders have to be prepared.
    /// </summary>
    void PaintUnseen() { }

    /// <summary>Prepares the models of the scene and the shaders that it may need, without showing it.</summary>
    void PrepareScene() { }

    /// <summary>Returns memory to the system after much was released. May take as long as a few frames.</summary>
    void TrimMemory() { }

    /// <summary>Opens a URL, which was validated, in the user's browser.</summary>
    void OpenAddress(string url);
}
