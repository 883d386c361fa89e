namespace Game;

/// <summary>Permanent achievements: medals for a player's statistics over all matches.</summary>
public sealed class MedalsConfig : ConfigSingleton<MedalsConfig>
{
    public enum MedalConditionType
    {
        Quest,
        StatWeaponKills,
        StatVictoryStreak3,
        StatNumTotalPatches,
        StatNumQuestsComplete,
        StatNumCharactersUnlocked,
        StatNumExplosiveKills,
        StatNumVehicleKills,
        StatNumMeleeKills,
        StatNumStreakKills,
    }

    public sealed class MedalGrade : ItemWithId<MedalGradeIdEnum, MedalGradeId>
    {
        public int targetCount;
        public Sprite? icon;
    }

    public sealed class MedalGradeSequenceItem
    {
        public MedalGradeId id;
        public MedalGradeId previousGrade;
    }

    public sealed class MedalData : ItemWithId<MedalIdEnum, MedalId>
    {
        /// <summary>Lowest grade first.</summary>
        public MedalGrade[] grades = [];
        public Sprite? Icon;
        public MedalConditionType conditionType;

        /// <summary>The counters of a medal with the condition Quest.</summary>
        public QuestData quest = new();

        /// <summary>Weapon class of a medal with the condition StatWeaponKills.</summary>
        public WeaponClass weaponClass;
        public string name = "";
        public string task = "";

        private readonly ItemCache<MedalGrade> _gradesCache = new();

        public MedalGrade? GetGrade(MedalGradeId grade) => _gradesCache.GetObject(grades, grade.value);

        public int GetMinCounterValue() => grades.Length == 0 ? -1 : grades.Min(grade => grade.targetCount);

        public int GetMaxCounterValue() => grades.Length == 0 ? 0 : grades.Max(grade => grade.targetCount);
    }

    public MedalData[] medals = [];

    /// <summary>Shown for medals that were not earned yet.</summary>
    public MedalGrade lockedGrade = new();
    public MedalGradeSequenceItem[] medalGradeSequence = [];

    private readonly ItemCache<MedalData> _medalsCache = new();

    public MedalData? GetMedal(MedalId id) => GetMedalByIdValue(id.value);

    public MedalData? GetMedalByIdValue(int id) => _medalsCache.GetObject(medals, id);

    public MedalGrade? GetMedalGrade(MedalId id, MedalGradeId grade) =>
        GetMedal(id) is { } medal ? medal.GetGrade(grade)
        : lockedGrade.id == grade ? lockedGrade
        : null;
}
