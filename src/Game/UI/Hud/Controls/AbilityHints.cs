/*
 * Fills two lines of text and icons once per character, then decides on each update whether their
 * panel is visible. UpdateComponent calls Describe when the followed character changes, and
 * Describe also sets the time at which the panel hides by itself. After that time, only a freed
 * pointer brings it back, with the texts already in place.
 */
using Game.UI2;

namespace Game.UI.GameScreenComponents;

/// <summary>
/// Describes the hero's abilities: for some seconds when a hero first enters a battle, and whenever the player
/// releases the mouse pointer.
/// </summary>
public sealed class AbilityHints : GameScreenComponent
{
    public sealed class Line
    {
        public SceneObject root = null!;
        public Image icon = null!;
        public Text name = null!;
        public Text description = null!;
    }

    [Authored]
    private CustomCanvasGroup _group = null!;

    [Authored]
    private Line _first = new();

    [Authored]
    private Line _second = new();

    /// <summary>In seconds.</summary>
    [Authored]
    private float _timeToShow = 9;

    /// <summary>Heroes already described since the game was started.</summary>
    private readonly HashSet<int> _knownHeroes = [];
    private Character? _described;
    /// <summary>
    /// Compared with Clock.Now. Describe sets 0 for a hero already known, which gives that hero no
    /// timed showing.
    /// </summary>
    private double _hideTime;

    public override void OnScreenDisable() => _group.SetActive(false, true);

    public override void OnBattleLeft() => _described = null;

    public override void UpdateComponent(Character? target, bool immediately)
    {
        bool canAct =
            BattleManager.Instance is { IsLocalPlayerAlive: true, IsGameFinished: false }
            && !BattleManager.IsTutorial
            && !LocalSettings.Instance.IsSpectator
            && !DialogMessageScreen.IsShown
            && target.Exists()
            && !target.CurrentControllable.Exists();
        // Tested together with canAct, so the time doesn't start to run while a dialog is open or
        // the hero sits in a controllable.
        if (canAct && target != _described)
            Describe(target!);
        _group.SetActive(canAct && (Clock.Now < _hideTime || UIManager.Instance.IsPointerFreed));
    }

    private void Describe(Character hero)
    {
        _described = hero;
        Fill(_first, hero.firstAbility);
        Fill(_second, hero.secondAbility);
        // HashSet.Add returns true only for an id it didn't hold yet. At time 100 a new hero's
        // panel stays until 109 with the default duration.
        _hideTime = _knownHeroes.Add(hero.GetHeroId()) ? Clock.Now + _timeToShow : 0;
    }

    private static void Fill(Line line, AbilityLogic? slot)
    {
        AbstractAbility? ability = slot.OrNull()?.Ability.OrNull();
        AbilityData? data = ability == null ? null : AbilitiesConfig.Instance.GetAbility(ability.Id);
        // An empty slot has no data, so its line is hidden and the method returns before the
        // ability is used.
        line.root.IsActive = data != null;
        if (data == null)
            return;
        line.icon.Sprite = ability!.GetActionButtonIcon();
        line.name.Value = TextsManager.GetText(data.name);
        line.description.Value = AbilityItem.Describe(data, ability.upgradeIndex);
    }
}
