namespace Game;

/// <summary>Gives generic code access to an id's value.</summary>
public interface IIntItemId
{
    int GetId();
}
