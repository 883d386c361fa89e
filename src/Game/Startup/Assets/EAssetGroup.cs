namespace Game;

/// <summary>Whom a set of loaded assets serves, and so when it is let go.</summary>
public enum EAssetGroup
{
    /// <summary>An object that loads for itself.</summary>
    NoGroup,
    PlayerActiveHeroesUiCharacterRenderers,
    IntermediateMenuUiCharacterRenderers,
    BattleUiCharacterRenderers,
    GetCharacterRenderTexture,
    BattleCharacters,

    /// <summary>Stays for the whole run.</summary>
    BattleCharactersPreload,
    ChestVisuals,
    PostMatchCharacterRenderers,
}
