/*
 * Draws lines of text about the battle and the local character, as a help in checking abilities
 * and damage. OnFrame switches the static _isVisible, and OnOverlay draws only while that and the
 * debug UI are on. PrintCharacter and PrintDamage add their lines through Print, which moves _y
 * down after each one. Data that does not exist at the moment is left out or shown as NONE.
 */
using Game;
using KNet;

/// <summary>A panel with data of the local character. V toggles it.</summary>
public sealed class DebugManager : Component
{
    private static DebugManager? _instance;
    private static bool _isVisible;

    /// <summary>
    /// The flag is static and would otherwise keep its value through a reset.
    /// </summary>
    static DebugManager() => App.Resetting += () => _isVisible = false;

    /// <summary>Vertical position of the next line.</summary>
    private float _y;

    public static DebugManager Instance
    {
        get
        {
            // Creates the panel on first access, and again if the earlier object no longer exists.
            if (_instance.Exists())
                return _instance;
            _instance = new SceneObject(nameof(DebugManager)).Add<DebugManager>();
            _instance.Object.KeepAcrossScenes();
            return _instance;
        }
    }

    /// <summary>Accessing the instance has already created it.</summary>
    public void Init() { }

    protected override void OnFrame()
    {
        if (UIManager.EnableDebugUI && Keys.WentDown(Key.V))
            _isVisible = !_isVisible;
    }

    protected override void OnOverlay()
    {
        // Switching the debug UI off hides the panel but keeps _isVisible, so it returns when the
        // UI is switched on again.
        if (!_isVisible || !UIManager.EnableDebugUI)
            return;
        Overlay.Box(new(5, 5, 600, 400));
        if (NetworkEnviroment.IsServer)
        {
            Overlay.Color = new(1, 0, 0);
            Overlay.Label(new(10, 10, 200, 20), "Server mode. Client stats disabled.");
            return;
        }
        if (BattleManager.Instance.OrNull() is not { } battle)
            return;
        // Has to restart in each pass, or the text would wander down the screen.
        _y = 10;
        Print($"Mission type: {battle.MissionType}");
        if (battle.LocalCharacter.OrNull() is { } character)
            PrintCharacter(character);
    }

    private void PrintCharacter(Character character)
    {
        if (character.BattleEntity.Exists())
            Print($"Character: {character.BattleEntity.GetHeroId().GetName()}");
        // Everything below is shown in offline matches only, and needs the buff logic.
        if (!NetworkEnviroment.IsOffline || !character.buffLogic.Exists())
            return;
        const BuffData.Type buff = BuffData.Type.ReceivedDamageMultiplier;
        Print(FormattableString.Invariant($"{buff} buff: {character.buffLogic.GetBuffedValue(1, 10, buff)}"));
        if (character.firstAbility.Ability.OrNull() is { } ability)
        {
            Print($"first ability: {ability.Object.Name}");
            bool isAllowed = InputLogic.IsInputCanUseAbility(
                character,
                ability,
                character.secondAbility.Ability
            );
            Print($"can use: {ability.CanUse(character)}; can use by input: {isAllowed}");
        }
        else
            Print("first ability: NONE");
        Print($"AIM target: {character.aim.sync.aimTarget.OrNull()?.Object.Name ?? "NONE"}");
        // Another kind of weapon, or none, ends the panel without damage lines.
        if (character.weapon.CurrentFireWeapon is ProjectileWeapon weapon)
            PrintDamage(character, weapon);
    }

    private void PrintDamage(Character character, ProjectileWeapon weapon)
    {
        // Stays 1 when the weapon has no projectile settings, so that the product below is
        // unchanged by it.
        float factor = 1;
        if (weapon.GetSettings(character) is ProjectileWeaponSettings settings)
        {
            factor = settings.bulletDamageMult;
            Print(FormattableString.Invariant($"Weapon damage multiplier: {factor}"));
        }
        float own = character.modificators.BulletDamageMult;
        float damage = weapon.GetBaseDamage(character.Health);
        Print(FormattableString.Invariant($"Character damage multiplier: {own}"));
        Print(FormattableString.Invariant($"Non-multiplied base damage: {damage}"));
        // With a weapon multiplier of 1.5, a character multiplier of 2 and a base damage of 10,
        // this prints 30.
        Print(FormattableString.Invariant($"Multiplied base damage: {factor * own * damage}"));
    }

    /// <summary>
    /// Lines start at 10, 35, 60 and so on. The ten lines possible at most end at 255, well inside
    /// the box, which ends at 405.
    /// </summary>
    private void Print(string text)
    {
        Overlay.Label(new(10, _y, App.ScreenSize.X - 100, 20), text);
        _y += 25;
    }
}
