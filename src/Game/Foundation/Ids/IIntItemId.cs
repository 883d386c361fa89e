namespace Game;

/// <summary>An id that generic code can read.</summary>
public interface IIntItemId
{
    int GetId();
}
