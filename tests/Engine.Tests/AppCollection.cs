namespace Engine.Tests;

/// <summary>Tests that use the engine run sequentially, because its state is static.</summary>
[CollectionDefinition("App", DisableParallelization = true)]
public class AppCollection;
