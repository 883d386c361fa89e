namespace KNet;

/// <summary>Implemented by components that need to know whether their object belongs to the local player.</summary>
public interface IAuthorable
{
    void MarkLocalAutority();
}
