namespace Host;

/// <summary>Object ids; -1 for none.</summary>
public sealed record Kill(int Killer, int Victim, DamageType Cause)
{
    public static Kill Of(ImpactDealer dealer, Character? victim) =>
        new(NetworkIdentity.IdOf(dealer.character), NetworkIdentity.IdOf(victim), dealer.damageType);
}
