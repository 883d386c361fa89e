namespace Game;

/// <summary>How equipment changes it; each has the number of its parameter.</summary>
public enum EquipItemParameterModifier
{
    AddMaxHealthPercent,
    AddHealthRegenerationSpeedPercent,
    AddRateOfFirePercent,
    DecreaseReloadTimePercent,
    AddClipSizePercent,
    AddMovementSpeedPercent,
    DecreaseDodgeCooldownPercent,
    AddPrimaryWeaponDamagePercent,
}
