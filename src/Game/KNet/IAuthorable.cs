namespace KNet;

/// <summary>Is told when its object belongs to the local player.</summary>
public interface IAuthorable
{
    void MarkLocalAutority();
}
