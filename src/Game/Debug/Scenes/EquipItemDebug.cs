using Game;
using MetaDebug;

/// <summary>Equips a character in a test scene with one item and lists the changed stats.</summary>
public sealed class EquipItemDebug : Component
{
    [Authored]
    private EquipItemId EquipItem;

    [Authored]
    private HeroId Hero;

    [Authored]
    private Character heroInstance = null!;

    private readonly List<string> info = [];
    private float height;

    protected override void OnStart() => Run(Init());

    private IEnumerator<Wait> Init()
    {
        // The scene LaunchData contains the settings.
        if (!Scenes.IsLoaded("LaunchData"))
        {
            Loading loading = Scenes.Load("LaunchData", true);
            yield return Wait.Until(() => loading.IsDone);
        }
        yield return Wait.Frame;
        info.Add($"Hero: {Hero.GetName()}, Equip: {EquipItem.GetName()}");
        if (
            GameDataConfig.Instance.GetHero(Hero) is not { } hero
            || EquipConfig.Instance.GetItem(EquipItem) is not { } item
        )
        {
            info.Add("! There is no such hero or item");
            yield break;
        }
        Examine(hero, item);
    }

    private void Examine(HeroData hero, EquipItemData item)
    {
        EquipItemValuesModifier sum = new();
        foreach (EquipItemModifier modifier in item.modificators)
        {
            EquipItemParameter parameter = EquipItemModifier.GetParameter(modifier.Modifier);
            info.Add(
                $"+ param: {parameter}, mod: {EquipItemModifier.GetModifierType(modifier.Modifier)}; ui param: {UIStatsLogic.ConvertEquipModifierToUIStat(parameter)}"
            );
            if (parameter == EquipItemParameter.HealthRegenerationSpeed)
                info.Add(FormattableString.Invariant($" REGEN SPEED: +{modifier.Value} %"));
            sum.AddModifier(modifier);
        }
        Dictionary<UIStat, float> uiBefore = UIStatsLogic.GetHeroStats(hero, [], 1);
        Dictionary<UIStat, float> uiAfter = UIStatsLogic.GetHeroStats(hero, [item], 1);
        float before = heroInstance.modificators.HealthRegenerationMult;
        string[] linesBefore = GetDebugValues();
        sum.ApplyEquipItemParameter(heroInstance);
        string[] linesAfter = GetDebugValues();
        info.Add("");
        info.Add("Changes:");
        foreach (EquipItemParameter parameter in sum.GetModifiedParameters())
        {
            if (parameter != EquipItemParameter.HealthRegenerationSpeed)
            {
                info.Add($"! {parameter} unknown changes, you need to support EquipItemDebug tool");
                continue;
            }
            float after = heroInstance.modificators.HealthRegenerationMult;
            info.Add(FormattableString.Invariant($"- {parameter} changed from {before} to {after}"));
            for (int i = 0; i < linesBefore.Length; i++)
                info.Add($".. prev {linesBefore[i]} -> new {linesAfter[i]}");
        }
        info.Add("");
        info.Add("Changes (UI logic):");
        foreach ((UIStat stat, float old) in uiBefore)
            if (uiAfter.TryGetValue(stat, out float now) && !MathUtils.IsNearlyEqual(old, now))
                info.Add(FormattableString.Invariant($"- UI {stat} changed from {old} to {now}"));
    }

    private string[] GetDebugValues()
    {
        float speed = heroInstance.healthRegeneration.EquipDebugGetHealthRegenPerSecond();
        return
        [
            FormattableString.Invariant($"HP Regen/sec = {speed}"),
            FormattableString.Invariant($"HP Regen time = {heroInstance.Health.GetMaxValue() / speed}"),
        ];
    }

    protected override void OnOverlay()
    {
        if (!UIManager.EnableDebugUI)
            return;
        Rect area = new(16, 16, App.ScreenSize.X - 32, height);
        Panes.Draw(area, 2);
        LinePrinter printer = new(area);
        foreach (string line in info)
            printer.Print(line);
        height = printer.GetHeightOfContent() + 10;
    }
}
