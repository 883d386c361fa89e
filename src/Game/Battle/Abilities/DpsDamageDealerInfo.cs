namespace Game;

public record struct DpsDamageDealerInfo(
    ImpactDealer damageSource,
    float damagePerSecond,
    float damageDuration
);
