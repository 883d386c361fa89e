using Game.Meta;
using MetaItemType = Game.QuestData.Counter.MetaItemType;

namespace Game;

/// <summary>The account of a game without a server. It changes at once, and nothing can fail.</summary>
public sealed partial class OfflineAccount : Account
{
    public override void ChangeName(string name, Action? success, Action? failure)
    {
        stored._name = PrepareName(name);
        Finish(success);
    }

    public override void ChangeAvatar(AvatarId avatarId, Action? success, Action? failure)
    {
        stored._avatar = avatarId;
        GetAvatar(avatarId).isNew = false;
        _wasAvatarChanged = true;
        Finish(success);
    }

    public override void ChangeHeroSkin(HeroSkinId skinId, HeroId heroId, Action? success, Action? failure)
    {
        Hero hero = GetHero(heroId);
        hero.skinId = skinId;
        hero.wasSkinChanged = true;
        GetHeroSkin(skinId).isNew = false;
        Finish(success);
    }

    public override void ChangeWeaponSkin(
        WeaponId weaponId,
        WeaponSkinId skinId,
        Action? success,
        Action? failure
    )
    {
        Weapon weapon = GetWeapon(weaponId);
        weapon.skinId = skinId;
        weapon.wasSkinChanged = true;
        WeaponSkin skin = GetWeaponSkin(skinId);
        skin.isNew = false;
        skin.isUnlocked = true;
        Finish(success);
    }

    /// <summary>At the catalogue's price, whatever the screen says.</summary>
    public override void BuyWeapon(
        WeaponId weaponId,
        HeroId ownerHeroId,
        PriceType priceType,
        int price,
        int shards,
        Action? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    )
    {
        Weapon weapon = GetWeapon(weaponId);
        if (
            GameDataConfig.Instance.GetWeapon(weaponId)?.upgrades.ElementAtOrDefault(weapon.level) is { } step
        )
        {
            Pay(priceType, priceType == PriceType.Soft ? step.softPrice : step.hardPrice);
            weapon.level++;
            MarkRaised(weapon);
            Visit(office => office.CountUpgrade(MetaItemType.Weapon));
        }
        Finish(success);
    }

    public override bool SpendsShards => false;

    /// <summary>Heroes cost nothing here. Their shards stay, so a level asks for those of all before it too.</summary>
    public override HeroData.UpgradeData? GetHeroUpgrade(HeroData hero, int level) =>
        base.GetHeroUpgrade(hero, level)
            ?.WithPrice(hero.upgrades.Take(level + 1).Sum(step => step.requiredShards), softCurrency: 0);

    public override void UnlockHero(
        HeroId heroId,
        int requiredShards,
        int requiredSoftCurrency,
        Action? success,
        Action<UnlockShardedItemLevelResultType?>? failure,
        bool isRecommendation = false
    )
    {
        Hero hero = GetHero(heroId);
        if (GameDataConfig.Instance.GetHero(heroId)?.upgrades.ElementAtOrDefault(hero.level) != null)
        {
            hero.level++;
            MarkRaised(hero);
            Visit(office =>
            {
                office.CountUpgrade(MetaItemType.Hero);
                office.CountMedals();
            });
        }
        Finish(success);
    }

    public override void BuyAbility(
        AbilityId abilityId,
        PriceType priceType,
        int price,
        Action? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    )
    {
        Pay(priceType, price);
        Ability ability = GetAbility(abilityId);
        ability.isUnlocked = true;
        MarkBought(ability);
        Finish(success);
    }

    public override void UpgradeAbility(
        AbilityId abilityId,
        int upgradeId,
        int level,
        PriceType priceType,
        int price,
        Action? success,
        Action<BuyResultType?>? failure,
        bool isRecommendation = false
    )
    {
        AbilityData.Upgrade.Level? step = AbilitiesConfig
            .Instance.GetAbility(abilityId)
            ?.upgrades.FirstOrDefault(upgrade => upgrade.id == upgradeId)
            ?.levels.ElementAtOrDefault(level - 1);
        if (step != null)
        {
            Pay(priceType, priceType == PriceType.Soft ? step.softPrice : step.hardPrice);
            Ability ability = GetAbility(abilityId);
            if (ability.upgrades.Find(upgrade => upgrade.id == upgradeId) is not { } upgrade)
                ability.upgrades.Add(upgrade = new() { id = upgradeId });
            upgrade.level = level;
            ability.wasUpgraded = true;
        }
        Finish(success);
    }

    public override void UpdatePresets(
        int activePreset,
        List<Preset> presets,
        Action? success,
        Action<UpdatePresetsRequest.ResultType?>? failure
    )
    {
        stored._activePreset = LocalSettings.Instance.ActivePreset = (byte)activePreset;
        stored._presets = presets;
        Finish(success);
    }

    public override void ClaimPeriodicReward(Action? success, Action? failure)
    {
        stored._softCurrency += PlayerProgressionConfig.Instance.GetDivisionIconSet(Rating).periodicReward;
        Finish(success);
    }

    public override void SetTutorialSceneFinished(Action? success, Action? failure)
    {
        stored._isTutorialScenePassed = true;
        Finish(success);
    }

    /// <summary>The balance never falls below nothing.</summary>
    private void Pay(PriceType type, long price)
    {
        ref long balance = ref stored._hardCurrency;
        if (type == PriceType.Soft)
            balance = ref stored._softCurrency;
        balance = Math.Max(0, balance - price);
    }
}
