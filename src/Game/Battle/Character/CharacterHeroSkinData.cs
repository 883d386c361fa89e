namespace Game;

/// <summary>Everything a hero looks like in one skin.</summary>
public partial class CharacterHeroSkinData : Asset
{
    public string HeroMaterial = "";
    public string HeroMaterialForUi = "";
}
