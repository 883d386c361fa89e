namespace Game;

/// <summary>The chat.</summary>
[Pending("the service itself")]
public sealed partial class ChatEngineManager : SingletonCrossSceneAutoCreate<ChatEngineManager>;
