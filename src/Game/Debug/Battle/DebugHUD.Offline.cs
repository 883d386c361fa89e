using Game;
using Game.AI;

// Buttons that change an offline battle directly.
public sealed partial class DebugHUD
{
    private const float SlowTime = 0.1f;
    private const float TeleportDistance = 3.5f;

    private static void DrawOfflineButtons(BattleManager battle)
    {
        Character? local = battle.LocalCharacter.OrNull();
        Character? alive = local is { IsDead: false } ? local : null;
        Column column = new(5, App.ScreenSize.Y * 0.5f - 50);
        if (column.Button("Use first ability"))
            local?.input.ApplyActionInput(new() { firstAbilityButton = true });
        if (column.Button("Reset All") && alive != null)
        {
            alive.firstAbility.Ability.OrNull()?.ResetAmmo(alive);
            alive.secondAbility.Ability.OrNull()?.ResetAmmo(alive);
            alive.weapon.ActiveWeapon.OrNull()?.ResetAmmo(alive);
        }

        column = new(App.ScreenSize.X - 105, App.ScreenSize.Y * 0.5f - 175);
        if (column.Button("Respawn"))
            alive?.Health.SetValue(0, ImpactDealer.empty, true);
        if (column.Button("Use AI") && alive?.Player is { } player)
            player.aiControlled = player.forceAiControlled = !player.forceAiControlled;
        if (local != null && column.Button("!" + local.GetTeamId()))
            local.LocalOverrideOfflineTeam();
        if (column.Button(DefaultBehaviour.IsAiDisabled ? "Enable AI" : "Disable AI"))
            DefaultBehaviour.ToggleDisableAI();
        if (column.Button(Health.DebugDamageAndSkipIt ? "No Debug HP" : "Debug HP"))
            Health.DebugDamageAndSkipIt = !Health.DebugDamageAndSkipIt;
        bool isSlow = MathF.Abs(Clock.Scale - SlowTime) < 1e-4f;
        if (column.Button(isSlow ? "True Time" : "Slow Time"))
            Clock.Scale = isSlow ? 1 : SlowTime;
        DrawPointsButton(column);
        if (column.Button("To Enemy") && local != null)
            TeleportToEnemy(battle, local);
    }

    private static void TeleportToEnemy(BattleManager battle, Character local)
    {
        TeamId team = LocalPlayerState.Instance!.teamId;
        if (
            battle.Players.Find(p => p.teamId != team && !p.ActiveAvatar.IsDead)
            is not { ActiveAvatar.Object: { } enemy } player
        )
            return;
        local.Teleport(enemy.Position - TeleportDistance * enemy.Forward);
        Logger.LogError($"Teleporting to {player.name}; my team id is {team}; obj {local.Object.Name}");
    }
}
