/*
 * Fills the key widget, chest markers and hero reward items once at the start, then only refreshes
 * the widget's timer each frame. The widget takes no sample values here, so they are put into the
 * account first.
 */
namespace Game.UI2;

/// <summary>Shows the UI for keys with sample values. Nothing is saved.</summary>
public sealed class KeysGallery : Component
{
    [Authored]
    private LootboxWidget _widget = null!;

    [Authored]
    private SceneObject _markers = null!;

    [Authored]
    private LootBoxMarker _marker = null!;

    [Authored]
    private LootBoxHeroItem _hero = null!;

    [Authored]
    private LootBoxHeroCardItem _shards = null!;

    protected override void OnStart()
    {
        // Init must come before UpdateData, so that the widget finds 21 keys and five hours, 18000
        // seconds, until the reset.
        Meta.Account record = Account.Instance.ToRecord();
        (record.keys, record.secondsUntilKeysReset) = (21, 5 * 60 * 60);
        Account.Instance.Init(record, callUpdate: false);
        _widget.UpdateData();
        foreach (ChestRoadmapConfig.ChestInfo step in ChestRoadmapConfig.Instance.steps)
            _marker.Clone(_markers).SetData(step);

        HeroData hero = GameDataConfig.Instance.heroes[0];
        _hero.Title.Value = hero.name;
        _hero.Stats[0].GetBelow<Text>()!.Value = hero.health.ToString();
        _hero.Stats[1].GetBelow<Text>()!.Value = $"{hero.GetHeroRespawnCooldown(1):0} s";
        _shards.Class.Sprite = GameDataConfig.Instance.GetClassIcon(hero.heroClass.value);
        _shards.HeroCard.SetHeroData(hero, null, true, true);
    }

    protected override void OnFrame() => _widget.UpdateTimer();
}
