/*
 * Decides whether an offer's conditions hold in a given situation. Offer.Suits asks each Trigger
 * in turn until one holds; a trigger first compares the situation's type and then combines its
 * rules with All or Any. A Rule reads a fact from the account, the configs or the context in
 * Proccess, compares numbers through Comparison, and lets IsPassed invert the outcome. Nothing is
 * changed along the way, so the tests can be repeated freely.
 */
namespace Game;

public sealed partial class OffersConfig
{
    public sealed partial class Offer
    {
        /// <summary>A condition under which an offer may be shown.</summary>
        public sealed class Trigger
        {
            public enum RulesOperator
            {
                All,
                Any,
            }

            public Context.Type type;
            public RulesOperator rulesOperator;
            public Rule[] rules = [];

            /// <summary>
            /// With no rules, All holds and Any does not. The types must be equal, so a trigger of
            /// type Everywhere answers only to a context of that type, for which TryShowOffer makes
            /// a pass of its own.
            /// </summary>
            public bool IsTriggered(Context context) =>
                type == context.type
                && rulesOperator switch
                {
                    RulesOperator.All => Array.TrueForAll(rules, rule => rule.IsPassed(context)),
                    RulesOperator.Any => Array.Exists(rules, rule => rule.IsPassed(context)),
                    _ => false,
                };
        }

        public sealed class Rule
        {
            public enum Type
            {
                PurchasesCount,
                HardCurrencyEarned,
                HasKit,
                HasWeapon,
                HasAbility,
                HasHero,
                DamageTypeDeath,
                HeroDeath,
                AbilitiesCount,
                HeroesCount,
                LastMatchResult,
                WeaponClick,
                AbilityClick,
                HeroClick,
                SoftCurrencyEarned,
                HeroLevel,
                HasWeaponInPreset,
                HeroShards,
            }

            public enum ComparisonType
            {
                Greater,
                Less,
                Between,
            }

            public Type type;
            public bool invert;
            public ComparisonType comparisonType;
            public int comparisonValue;
            public int minComparisonValue;
            public int maxComparisonValue;
            public KitId kitId;
            public WeaponId weaponId;
            public AbilityId abilityId;
            public HeroId heroId;
            public DamageType damageType;
            public bool victory;

            /// <summary>
            /// Inverts when the flag is set. This also turns a false caused by missing data into a
            /// pass: an inverted LastMatchResult rule holds when the context has no match.
            /// </summary>
            public bool IsPassed(Context context) => Proccess(context) != invert;

            /// <summary>
            /// Greater and Less exclude the limit, Between includes both ends. With a value of 3,
            /// Greater passes 4 but not 3; with 2 and 5, Between passes 2, 3, 4 and 5. Between
            /// ignores comparisonValue, and the other two ignore the minimum and maximum.
            /// </summary>
            public bool Comparison(long value) =>
                comparisonType switch
                {
                    ComparisonType.Greater => value > comparisonValue,
                    ComparisonType.Less => value < comparisonValue,
                    ComparisonType.Between => value >= minComparisonValue && value <= maxComparisonValue,
                    _ => false,
                };

            /// <summary>
            /// Gives the outcome before inversion; an unknown type gives false. HeroShards adds the
            /// cost of levels already reached, so spending shards doesn't lower the number: at
            /// level 3, with steps of 10, 20 and 40 and 5 shards left, it compares 5 + 10 + 20 =
            /// 35. An unknown hero gives false.
            /// </summary>
            public bool Proccess(Context context)
            {
                Account account = Account.Instance;
                // In the death rules and in AbilityClick and HeroClick, an unset id or damage type
                // matches all, though a click rule still needs a clicked item in the context.
                // HeroLevel instead fails without a hero id. LastMatchResult compares whether the
                // player's team won with the wanted result, so victory = false passes when winners
                // and team differ.
                return type switch
                {
                    Type.PurchasesCount => Comparison(account.RealPurchasesCount),
                    Type.HardCurrencyEarned => Comparison(account.TotalHardCurrency),
                    Type.SoftCurrencyEarned => Comparison(account.TotalSoftCurrency),
                    Type.HasKit => account.WasKitPurchased(kitId),
                    Type.HasWeapon => account.IsWeaponUnlocked(weaponId),
                    Type.HasAbility => account.IsAbilityUnlocked(abilityId),
                    Type.HasHero => account.IsHeroUnlocked(heroId),
                    Type.DamageTypeDeath => CompareDeaths(context, death =>
                        damageType == DamageType.None || death.damageType == damageType
                    ),
                    Type.HeroDeath => CompareDeaths(context, death =>
                        heroId.value == 0 || death.heroId == heroId
                    ),
                    Type.AbilitiesCount => Comparison(
                        GameConfig.Instance.abilities.Count(ability => account.IsAbilityUnlocked(ability.id))
                    ),
                    Type.HeroesCount => Comparison(
                        GameConfig.Instance.heroes.Count(hero => account.IsHeroUnlocked(hero.id))
                    ),
                    Type.LastMatchResult => context.matchDoneEvent is { } match
                        && match.winners == match.team == victory,
                    Type.WeaponClick => context.weaponId.value != 0,
                    Type.AbilityClick => context.abilityId.value != 0
                        && (abilityId.value == 0 || abilityId == context.abilityId),
                    Type.HeroClick => context.heroId.value != 0
                        && (heroId.value == 0 || heroId == context.heroId),
                    Type.HeroLevel => heroId.value != 0 && Comparison(account.GetHeroLevel(heroId)),
                    Type.HasWeaponInPreset => account.Presets.Exists(preset =>
                        preset.primaryWeaponId == weaponId || preset.secondaryWeaponId == weaponId
                    ),
                    Type.HeroShards => GameDataConfig.Instance.GetHero(heroId) is { } hero
                        && Comparison(GetGatheredShards(account, hero)),
                    _ => false,
                };
            }

            /// <summary>Includes shards that were already spent on levels.</summary>
            private static int GetGatheredShards(Account account, HeroData hero) =>
                account.GetHeroShards(hero.id)
                + hero.upgrades.Take(account.GetHeroLevel(hero.id) - 1).Sum(step => step.requiredShards);

            /// <summary>Compares the percentage of matching deaths among all deaths of the match.</summary>
            private bool CompareDeaths(Context context, Func<Meta.MatchDoneEvent.Death, bool> counts)
            {
                // Without a match the rule fails before any comparison. This differs from a match
                // without deaths, which is compared as 0 percent and can pass a Less rule.
                if (context.matchDoneEvent is not { } match)
                    return false;
                int all = match.deaths.Length;
                // The percentage is cut to a whole number: 2 of 3 deaths give 66, not 67. The test
                // for 0 avoids dividing zero by zero.
                return Comparison(all == 0 ? 0 : (int)(match.deaths.Count(counts) * 100f / all));
            }
        }
    }
}
