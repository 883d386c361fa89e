namespace Host;

/// <summary>By object ids; nobody is -1.</summary>
public sealed record Kill(int Killer, int Victim, DamageType Cause)
{
    public static Kill Of(ImpactDealer dealer, Character? victim) =>
        new(NetworkIdentity.IdOf(dealer.character), NetworkIdentity.IdOf(victim), dealer.damageType);
}
