namespace Game.UI.GameScreenComponents;

/// <summary>A part of the battle's screen.</summary>
public abstract class GameScreenComponent : FastBehaviour
{
    /// <summary>It goes on after the battle's screen has stopped.</summary>
    [Authored]
    private bool _updateWhenScreenDisabled;

    public bool UpdateWhenScreenDisabled => _updateWhenScreenDisabled;

    /// <summary>Each level brings its own, so don't keep it.</summary>
    protected static Camera? BattleCamera => UIManager.Instance.GameCamera.OrNull()?.Camera;

    public event Action<GameScreenComponent>? OnShowStarted;
    public event Action<GameScreenComponent>? OnShowEnded;

    /// <summary>Once.</summary>
    public virtual void Init() { }

    public virtual void Init(Camera gameCamera, UiRect rectTransform, SceneObject helper) => Init();

    /// <summary>The battle's screen is shown.</summary>
    public virtual void OnScreenEnable(Character? target) { }

    public virtual void OnScreenDisable() { }

    /// <summary>The battle has ended, and the time to see it end has passed.</summary>
    public virtual void OnGameOver() { }

    public virtual void OnGameStart() { }

    /// <summary>
    /// The battle's scene is destroyed. Drop every reference to its objects: one is enough to keep the whole level in
    /// memory.
    /// </summary>
    public virtual void OnBattleLeft() { }

    /// <summary>Each frame, after everything moved.</summary>
    public virtual void UpdateComponent(Character? target, bool immediately) { }

    protected void RaiseShowStarted() => OnShowStarted?.Invoke(this);

    protected void RaiseShowEnded() => OnShowEnded?.Invoke(this);
}
