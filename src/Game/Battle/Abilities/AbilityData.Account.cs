namespace Game;

public sealed partial class AbilityData
{
    [NonSerialized]
    public AccountData? accountData;

    /// <summary>A copy with other account data, for UI that shows something other than what the player owns.</summary>
    public AbilityData OwnedAs(AccountData owned)
    {
        var copy = (AbilityData)MemberwiseClone();
        copy.accountData = owned;
        return copy;
    }

    /// <summary>The player's account state for one ability.</summary>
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
