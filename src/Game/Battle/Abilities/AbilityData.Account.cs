namespace Game;

public sealed partial class AbilityData
{
    [NonSerialized]
    public AccountData? accountData;

    /// <summary>
    /// A copy for a card that shows other account data than the player's own, such as the next level.
    /// </summary>
    public AbilityData WithAccountData(AccountData owned)
    {
        AbilityData copy = (AbilityData)MemberwiseClone();
        copy.accountData = owned;
        return copy;
    }

    /// <summary>The state of an ability in the player's account.</summary>
    public sealed class AccountData
    {
        public bool isUnlocked;
        public bool isNew;
        public bool wasUpgraded;
        public int summaryLevel;
        public List<Account.Ability.Upgrade> upgrades = [];

        public AccountData() { }

        public AccountData(AbilityData ability)
        {
            Account account = Account.Instance;
            isUnlocked = account.IsAbilityUnlocked(ability.id);
            isNew = account.IsNewAbility(ability.id);
            wasUpgraded = account.WasAbilityUpgraded(ability.id);
            summaryLevel = account.GetAbilitySummaryLevel(ability.id);
            upgrades = account.GetAbilityUpgrades(ability.id);
        }
    }
}
