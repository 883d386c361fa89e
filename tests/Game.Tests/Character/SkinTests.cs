/*
 * Puts a marked material into the client's cache of loaded skins for a hero who wears no skin yet,
 * then activates him and checks that his body shows it.
 */
using Engine;

namespace Game.Tests.Character;

public sealed class SkinTests : QuayTest
{
    [Fact]
    public void A_hero_wears_what_the_match_has_loaded_for_him()
    {
        Game.Character next = _owner.Player!.avatars.First(a => a.visual.HeroSkin == null);
        Model body = _owner.visual.HeroSkin!.mesh!;
        Material substitute = body.SharedMaterials[CharacterHeroSkin.GetSkinMaterialIndex(body)].Copy();
        substitute.Emission = new(0.1f, 0.2f, 0.3f);
        int skin = next.battleLogic.spawnData.hero.skinId.value;
        // Must come before SetActive, since the skin is put on during activation.
        ClientManager.Instance.HeroSkinAssetsCache[skin] = new() { HeroMaterial = substitute };

        next.SetActive(true);
        Run(0.1f);
        body = next.visual.HeroSkin!.mesh!;
        Assert.Equal(
            substitute.Emission,
            body.SharedMaterials[CharacterHeroSkin.GetSkinMaterialIndex(body)].Emission
        );
    }
}
