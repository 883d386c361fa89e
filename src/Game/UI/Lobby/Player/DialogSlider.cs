namespace Game.UI2;

/// <summary>Progress to the next grade of a medal.</summary>
public sealed class DialogSlider : Component
{
    /// <summary>Raised when the dialog shows another medal.</summary>
    public static event Action<MedalsConfig.MedalData>? ActionSliderConfig;

    [Authored]
    private Text _valueText = null!;

    [Authored]
    private ShardSlider _shardSlider = null!;

    protected override void OnWake() => ActionSliderConfig += InitSlayder;

    protected override void OnDestroyed() => ActionSliderConfig -= InitSlayder;

    internal static void Raise(MedalsConfig.MedalData medal) => ActionSliderConfig?.Invoke(medal);

    public void InitSlayder(MedalsConfig.MedalData data)
    {
        Account.Medal medal = Find(data);
        (int from, int to) = GetRange(medal, data);
        _shardSlider.maxValue = to;
        _shardSlider.minValue = from;
        _shardSlider.value = medal.progress;
        _valueText.Value = medal.progress.ToString();
    }

    /// <summary>The player's progress for a medal; empty if the account has no entry for it yet.</summary>
    internal static Account.Medal Find(MedalsConfig.MedalData data) =>
        Account.Instance.Medals.Find(medal => medal.id == data.id) ?? new() { id = data.id };

    /// <summary>The last reached target and the next one. After the last target, the bar is full.</summary>
    internal static (int From, int To) GetRange(Account.Medal medal, MedalsConfig.MedalData data)
    {
        MedalsConfig.MedalGrade[] grades = data.grades;
        if (grades.Length == 0)
            return (0, 1);
        int next = Array.FindIndex(grades, grade => grade.targetCount > medal.progress);
        if (next < 0)
            next = grades.Length - 1;
        return (next > 0 ? grades[next - 1].targetCount : 0, Math.Max(grades[next].targetCount, 1));
    }
}
