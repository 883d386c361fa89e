using Jitter2.Dynamics;

namespace Engine;

/// <summary>
/// Connects the nearest body on its object or its ancestors to another body, or to a fixed point in the world. The
/// connection is created in the next step, with the positions that the bodies then have.
/// </summary>
public abstract class Joint : Component
{
    private Body? _held;
    private Body? _heldOther;

    /// <summary>The connected body; null for the world.</summary>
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

    /// <summary>The force in newtons at which the joint breaks and is destroyed.</summary>
    [Authored]
    public float BreakForce { get; set; } = float.PositiveInfinity;

    internal override bool GoesFirst => true;

    /// <summary>The body on this side, while connected.</summary>
    private protected Body? Held => _held;

    /// <summary>The force on the joint in the last step.</summary>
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

    /// <summary>Creates the connection as soon as both bodies are simulated.</summary>
    internal void Prepare()
    {
        if (_held != null)
            return;
        Body? own = Object.GetAbove<Body>();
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

    /// <summary>Removes the connection when a body is removed from the simulation.</summary>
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
