namespace Game;

/// <summary>A zone that bots can stand in.</summary>
public interface IObjectWithCenterAndRadius
{
    float GetRadius();

    Vector3 GetCenter();
}
