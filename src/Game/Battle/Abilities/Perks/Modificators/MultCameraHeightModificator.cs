namespace Game;

/// <summary>Multiplies the camera height, which widens or narrows the view.</summary>
public sealed class MultCameraHeightModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.cameraHeightMultMod;
}
