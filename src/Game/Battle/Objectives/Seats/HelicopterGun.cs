using KNet;

namespace Game;

/// <summary>A gun without a gunner that fires whenever it can.</summary>
public sealed class HelicopterGun : Component
{
    [Authored]
    private AbstractWeapon _weapon = null!;

    protected override void OnStep()
    {
        if (!NetworkEnviroment.IsClient && _weapon.CanAttack(null!))
            _weapon.Attack(null!, NetworkEnviroment.TimeManager.CurrentTime);
    }
}
