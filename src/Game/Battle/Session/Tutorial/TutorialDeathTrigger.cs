namespace Game;

/// <summary>Fires when any or all characters of a list are dead.</summary>
public sealed class TutorialDeathTrigger : TutorialTriggerBase
{
    public enum ActivationCondition
    {
        AnyOfThemDead,
        AllOfThemDead,
    }

    [Authored]
    private Health[] _health = [];

    /// <summary>Characters created by these spawners count too.</summary>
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
        foreach (Health health in _health)
            Count(!health.Exists() || health.IsDead);
        foreach (CharacterSpawner spawner in _opponents)
            Count(spawner.SpawnedCharacter is { IsDead: true });
        if (_activationCondition == ActivationCondition.AnyOfThemDead ? isAny : areAll)
            Execute();

        void Count(bool isDead)
        {
            isAny |= isDead;
            areAll &= isDead;
        }
    }
}
