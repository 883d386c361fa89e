using Engine;

namespace EngineTests;

/// <summary>A temporary content folder and the faults that were reported for it.</summary>
public sealed class TestContent : IDisposable
{
    private readonly ScratchFolder _folder = new();
    private readonly Action<ContentFault> _listen;

    public TestContent(params (string Path, string Text)[] files)
    {
        foreach ((string path, string text) in files)
        {
            string place = Path.Combine(_folder.Path, path);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.WriteAllText(place, text);
        }
        Assets.Register(typeof(TestContent).Assembly);
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Content = _folder.Path,
                Data = Path.Combine(_folder.Path, "data"),
            }
        );
        _listen = fault => Faults.Add(fault.ToString());
        ContentLoader.Faulted += _listen;
    }

    public List<string> Faults { get; } = [];

    public void Dispose()
    {
        ContentLoader.Faulted -= _listen;
        _folder.Dispose();
    }
}
