namespace KNet;

/// <summary>A component that is notified if its object belongs to the local player.</summary>
public interface IAuthorable
{
    void MarkLocalAutority();
}
