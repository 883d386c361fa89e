namespace Engine.Tests;

/// <summary>The engine's state is one a process: tests that use it run one after the other.</summary>
[CollectionDefinition("App", DisableParallelization = true)]
public class AppCollection;
