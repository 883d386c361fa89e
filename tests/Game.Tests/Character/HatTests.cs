/*
 * Dresses each configured hero skin on a fresh clone of the skeleton with the crown hat and checks
 * that, close to the vertical line through the head bone, no part of the body reaches 0.4 m above
 * that bone.
 */
using System.Numerics;
using Engine;

namespace Game.Tests.Character;

public sealed class HatTests : GameTest
{
    /// <summary>How much room the lowest hat has above the head's bone, in metres.</summary>
    private const float Height = 0.4f;

    /// <summary>The radius of the narrowest hat, in metres.</summary>
    private const float Radius = 0.2f;

    [Fact]
    public void Nothing_of_a_hero_sticks_out_of_a_hat()
    {
        VanityItemData item = VanityItemsConfig.Instance.items[0];
        HatAssetsLoaded hat = new() { MeshRenderer = Assets.Get<SceneObject>("hats/hat_mesh_crown") };
        foreach (HeroSkinData skin in GameDataConfig.Instance.heroSkins)
        {
            SceneObject hero = Assets.Get<SceneObject>("skeleton").Clone();
            Model body = CharacterHeroSkin.Install(skin.id, item.id, new(), hat, hero, true).mesh!;
            Mesh mesh = body.Mesh!;
            Vector3 head = hero.FindBelow("Head")!.Position;
            // Vertices are relative to their own bone, so each passes through that bone into world
            // space before the head is subtracted. Max throws if none lies within the radius.
            float top = mesh
                .Vertices.Select((v, i) => body.Bones![mesh.BoneOf[i]].ToWorld(v) - head)
                .Where(v => new Vector2(v.X, v.Z).Length() < Radius)
                .Max(v => v.Y);
            Assert.True(top < Height, $"{skin.id.GetName()}: {top:F2} m");
        }
    }
}
