namespace Game;

/// <summary>A zone in which bots take positions.</summary>
public interface IObjectWithCenterAndRadius
{
    float GetRadius();

    Vector3 GetCenter();
}
