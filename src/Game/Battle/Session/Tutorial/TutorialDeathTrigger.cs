namespace Game;

/// <summary>Fires when any or all characters and props of a list are dead or destroyed.</summary>
public sealed class TutorialDeathTrigger : TutorialTriggerBase
{
    public enum ActivationCondition
    {
        AnyOfThemDead,
        AllOfThemDead,
    }

    [Authored]
    private Health[] _health = [];

    /// <summary>The players of these spawners count too.</summary>
    [Authored]
    private CharacterSpawner[] _opponents = [];

    [Authored]
    private ActivationCondition _activationCondition;

    protected override void OnFrame()
    {
        if (_oneShot && _fired)
            return;
        bool isAny = false,
            areAll = true;
        // A vehicle removes a prop whatever health it has left.
        foreach (Health health in _health)
            Count(health.OrNull() is not { IsDead: false, Object.IsActive: true });
        foreach (CharacterSpawner spawner in _opponents)
            Count(spawner.SpawnedCharacter is { Player.ActiveAvatar.IsDead: true });
        if (_activationCondition == ActivationCondition.AnyOfThemDead ? isAny : areAll)
            Execute();

        void Count(bool isDead)
        {
            isAny |= isDead;
            areAll &= isDead;
        }
    }
}
