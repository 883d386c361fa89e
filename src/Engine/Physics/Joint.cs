using Jitter2.Dynamics;

namespace Engine;

/// <summary>
/// Holds the nearest body on its object or above to another one, or to a place in the world. It takes hold in the next
/// step, as the bodies stand then.
/// </summary>
public abstract class Joint : Component
{
    private Body? _held;
    private Body? _heldOther;

    /// <summary>The other body; none means the world.</summary>
    [Authored]
    public Body? Other
    {
        get;
        set
        {
            if (field == value)
                return;
            Release();
            field = value;
        }
    }

    /// <summary>The force in newtons that destroys this joint.</summary>
    [Authored]
    public float BreakForce { get; set; } = float.PositiveInfinity;

    internal override bool GoesFirst => true;

    /// <summary>The body that this joint holds, while it does.</summary>
    private protected Body? Held => _held;

    /// <summary>The force that it bore in the last step.</summary>
    private protected abstract float Strain { get; }

    internal bool IsBroken => _held != null && Strain > BreakForce;

    private protected abstract void Hold(RigidBody own, RigidBody other);

    private protected abstract void LetGo();

    protected override void OnEnabled() => Physics.Add(this);

    protected override void OnDisabled()
    {
        Release();
        Physics.Drop(this);
    }

    /// <summary>Takes hold as soon as both bodies are there.</summary>
    internal void Prepare()
    {
        if (_held != null)
            return;
        var own = Object.GetAbove<Body>();
        if (own?.Raw == null || own == Other || (Other != null && Other.Raw == null))
            return;
        _held = own;
        _heldOther = Other;
        Hold(own.Raw, Other?.Raw ?? Physics.World.NullBody);
        if (_heldOther == null)
            return;
        own.Jointed.Add(_heldOther);
        _heldOther.Jointed.Add(own);
        Physics.EndContacts(own.Raw);
    }

    /// <summary>Lets go when a body leaves the simulation.</summary>
    internal void Release(Body body)
    {
        if (_held == body || _heldOther == body)
            Release();
    }

    private protected void Release()
    {
        if (_held == null)
            return;
        LetGo();
        if (_heldOther != null)
        {
            _held.Jointed.Remove(_heldOther);
            _heldOther.Jointed.Remove(_held);
        }
        _held = _heldOther = null;
    }
}
