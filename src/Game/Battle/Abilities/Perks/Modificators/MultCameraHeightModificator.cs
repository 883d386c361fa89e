namespace Game;

/// <summary>A wider or narrower view.</summary>
public sealed class MultCameraHeightModificator : FactorModificator
{
    protected override ModifiedValue GetStat(ModificatorsLogic stats) => stats.cameraHeightMultMod;
}
