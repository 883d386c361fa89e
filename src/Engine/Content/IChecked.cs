namespace Engine;

/// <summary>A component or asset that can tell what is wrong with how it was filled in. Asked by the content check only.</summary>
public interface IChecked
{
    IEnumerable<string> Check();
}
