namespace Engine;

/// <summary>A component, asset or plain data that validates its own settings. Called only by the content check.</summary>
public interface IChecked
{
    IEnumerable<string> Check();
}
