namespace Engine;

/// <summary>The window, its input and its sound device.</summary>
public interface IDesktop
{
    System.Numerics.Vector2 Size { get; }

    /// <summary>Takes the events of the window and its input, at the start of a frame.</summary>
    void Poll();

    /// <summary>Draws what there is to see, at its end.</summary>
    void Draw();

    void OpenAddress(string url);
}
