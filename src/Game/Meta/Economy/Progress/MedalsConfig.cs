namespace Game;

/// <summary>What lasts: medals for what a player did over all his matches.</summary>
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
        /// <summary>The lowest first.</summary>
        public MedalGrade[] grades = [];
        public Sprite? Icon;
        public MedalConditionType conditionType;

        /// <summary>What a medal of the condition Quest counts.</summary>
        public QuestData quest = new();

        /// <summary>Whose kills a medal of the condition StatWeaponKills counts.</summary>
        public WeaponClass weaponClass;
        public string name = "";
        public string task = "";

        private readonly ItemCache<MedalGrade> _gradesCache = new();

        public MedalGrade? GetGrade(MedalGradeId grade) => _gradesCache.GetObject(grades, grade.value);

        public int GetMinCounterValue() => grades.Length == 0 ? -1 : grades.Min(grade => grade.targetCount);

        public int GetMaxCounterValue() => grades.Length == 0 ? 0 : grades.Max(grade => grade.targetCount);
    }

    public MedalData[] medals = [];

    /// <summary>Shown for a medal that isn't there yet.</summary>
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
