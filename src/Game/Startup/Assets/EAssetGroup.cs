namespace Game;

/// <summary>Groups of loaded assets that are released together.</summary>
public enum EAssetGroup
{
    /// <summary>Assets of a single object.</summary>
    NoGroup,
    PlayerActiveHeroesUiCharacterRenderers,
    IntermediateMenuUiCharacterRenderers,
    BattleUiCharacterRenderers,
    GetCharacterRenderTexture,
    BattleCharacters,

    /// <summary>Kept until the game exits.</summary>
    BattleCharactersPreload,
    ChestVisuals,
    PostMatchCharacterRenderers,
}
