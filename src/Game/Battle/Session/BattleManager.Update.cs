using KNet;

namespace Game;

// Updates the battle each frame, on the server or offline. Characters are updated in the physics steps.
public sealed partial class BattleManager
{
    /// <summary>
    /// Interval between the AI updates of two bots in battle milliseconds, independent of the frame rate.
    /// </summary>
    private const int BotUpdateInterval = 30;

    private int _nextBotUpdate;

    public void UpdateOfflineBattle(PlayerInput input, PlayerActionInput actionInput)
    {
        UpdateRules(Clock.Delta);
        if (LocalCharacter is { IsDead: false, Player.forceAiControlled: false } character)
        {
            character.input.ApplyInput(input);
            character.input.ApplyActionInput(actionInput);
        }
        UpdateAI();
    }

    /// <param name="connectedIds">The AI controls players without a connection.</param>
    public void UpdateServerBattle(List<string> connectedIds, float timeDelta)
    {
        UpdateRules(timeDelta);
        CheckPlayerAfkTimers();
        if (IsGameFinished)
            return;
        foreach (Player player in _players)
        {
            bool wasAiControlled = player.aiControlled;
            player.aiControlled = player.forceAiControlled || !connectedIds.Contains(player.id);
            Character avatar = player.ActiveAvatar;
            if (wasAiControlled && !player.aiControlled)
            {
                player.ResetInput();
                if (avatar.IsDead)
                    SendSelectPreset(player, null, DamageType.None);
            }
            if (!player.aiControlled && !avatar.IsDead)
                avatar.input.ApplyInput(player.lastInput);
            if (player.aiControlled && !player.isBot)
                continue;
            player.InGameDuration += Clock.Delta;
            if (!avatar.IsDead)
                player.InGameAliveDuration += Clock.Delta;
        }
        UpdateAI();
    }

    private void UpdateRules(float timeDelta)
    {
        if (IsGameFinished || !_gameLogic.Exists())
            return;
        _gameLogic.UpdateState(timeDelta);
        TeamId winner = _gameLogic.GetWinner(_players);
        if (winner != TeamId.NONE)
            FinishBattle(winner);
    }

    /// <summary>Updates one bot per interval, starting with the one that has waited longest.</summary>
    public void UpdateAI()
    {
        // After a jump of the clock, missed updates are skipped.
        if (Math.Abs(Now - _nextBotUpdate) > 10 * BotUpdateInterval)
            _nextBotUpdate = Now;
        for (; _nextBotUpdate <= Now; _nextBotUpdate += BotUpdateInterval)
            UpdateNextBot();
    }

    private void UpdateNextBot()
    {
        Player? next = null;
        foreach (Player player in _players)
        {
            if (!player.aiControlled && !player.forceAiControlled)
                continue;
            Character avatar = player.ActiveAvatar;
            if (avatar.NetworkIdentity.recordStatus == RecordStatus.Play && !player.forceAiControlled)
                continue;
            if (avatar.battleLogic.spawnData.inputSequence.Exists())
            {
                PlayerInput nothing = default;
                avatar.input.ModifyInput(ref nothing);
                avatar.input.ApplyInput(nothing);
                avatar.input.ApplyActionInput(default);
            }
            else if (!avatar.IsDead && player.ActiveAI.Exists())
                next = next == null || player.aiUpdateTime < next.aiUpdateTime ? player : next;
        }
        if (next == null)
            return;
        AI.Grid grid = AI.Grid.Instance;
        if (!grid.Exists())
        {
            Logger.LogError("[BattleManager] AI Grid is missing");
            return;
        }
        // All bots have been updated since the last grid update.
        if (next.aiUpdateTime >= grid.UpdateTime)
            grid.UpdateGrid();
        next.ActiveAI!.UpdateLogic();
        next.aiUpdateTime = Now;
    }

    protected override void OnStep() => UpdateCharactersUpdateTicks();

    /// <summary>Once in each physics step, in which the characters update, so that frames don't matter.</summary>
    public void UpdateCharactersUpdateTicks()
    {
        foreach (Player player in _players)
        foreach (Character avatar in player.avatars)
            avatar.UpdateTick++;
    }

    /// <summary>Applies movement input from a connected player.</summary>
    public void HandlePlayerInput(PlayerInput input, string playerId, int inputTime)
    {
        foreach (Player player in _players)
        {
            if (player.id != playerId || player.lastInputTime > inputTime || player.forceAiControlled)
                continue;
            player.CheckInputForAfk(input);
            player.lastInputTime = inputTime;
            player.lastInput = input;
        }
    }

    /// <summary>Applies button input from a connected player.</summary>
    public void HandlePlayerActionInput(PlayerActionInput input, string playerId)
    {
        foreach (Player player in _players)
        {
            if (player.id != playerId)
                continue;
            player.CheckActionInputForAfk(input);
            player.ActiveAvatar.input.ApplyActionInput(input);
        }
    }
}
