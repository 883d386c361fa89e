using System.Numerics;

namespace Engine.Tests;

/// <summary>Counts the contact and trigger events of its object.</summary>
internal sealed class EventCounter : Component
{
    public int Enters;
    public int Stays;
    public int Exits;
    public int Begins;
    public int Touches;
    public Vector3 FirstImpulse;
    public Collider? Last;

    protected override void OnTriggerEnter(Collider other)
    {
        Enters++;
        Last = other;
    }

    protected override void OnTriggerStay(Collider other) => Stays++;

    protected override void OnTriggerExit(Collider other) => Exits++;

    protected override void OnContactBegin(Contact contact)
    {
        if (Begins++ == 0)
            FirstImpulse = contact.Impulse;
        Last = contact.Other;
    }

    protected override void OnContactStay(Contact contact) => Touches++;
}
