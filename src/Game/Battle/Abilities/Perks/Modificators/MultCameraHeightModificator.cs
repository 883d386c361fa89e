namespace Game;

/// <summary>Multiplies the height of the camera, and thereby how much of the level is visible.</summary>
public sealed class MultCameraHeightModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.cameraHeightMultMod;
}
