using KNet;

namespace Game;

/// <summary>Fires whenever it can. Nobody holds it.</summary>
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
