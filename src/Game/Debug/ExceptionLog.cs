namespace Game;

/// <summary>Lists every exception on the screen.</summary>
[Pending("the list")]
public sealed partial class ExceptionLog : Component;
