namespace Game.UI.GameScreenComponents;

/// <summary>Base class for the components of the HUD.</summary>
public abstract class GameScreenComponent : FastBehaviour
{
    /// <summary>Keeps updating after the battle screen has stopped.</summary>
    [Authored]
    private bool _updateWhenScreenDisabled;

    public bool UpdateWhenScreenDisabled => _updateWhenScreenDisabled;

    /// <summary>Each level has its own camera, so don't store it.</summary>
    protected static Camera? BattleCamera => UIManager.Instance.GameCamera.OrNull()?.Camera;

    public event Action<GameScreenComponent>? OnShowStarted;
    public event Action<GameScreenComponent>? OnShowEnded;

    /// <summary>Called once.</summary>
    public virtual void Init() { }

    public virtual void Init(Camera gameCamera, UiRect rectTransform, SceneObject helper) => Init();

    /// <summary>Called when the battle screen is shown.</summary>
    public virtual void OnScreenEnable(Character? target) { }

    public virtual void OnScreenDisable() { }

    /// <summary>Called some time after the battle has ended.</summary>
    public virtual void OnGameOver() { }

    public virtual void OnGameStart() { }

    /// <summary>
    /// Called when the battle's scene is destroyed. Drop every reference to its objects: a single one keeps the whole
    /// level in memory.
    /// </summary>
    public virtual void OnBattleLeft() { }

    /// <summary>Called every frame, after all movement.</summary>
    public virtual void UpdateComponent(Character? target, bool immediately) { }

    protected void RaiseShowStarted() => OnShowStarted?.Invoke(this);

    protected void RaiseShowEnded() => OnShowEnded?.Invoke(this);
}
