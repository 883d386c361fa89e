namespace Game;

/// <summary>Help for players.</summary>
[Pending("the service itself")]
public sealed partial class HelpshiftManager : SingletonCrossSceneAutoCreate<HelpshiftManager>;
