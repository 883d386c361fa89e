using Engine;

namespace EngineTests;

/// <summary>A temporary content folder and the faults that were reported for it.</summary>
public sealed class TestContent : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("skirmaro").FullName;
    private readonly Action<ContentFault> _listen;

    public TestContent(params (string Path, string Text)[] files)
    {
        foreach ((string path, string text) in files)
        {
            string place = Path.Combine(_folder, path);
            Directory.CreateDirectory(Path.GetDirectoryName(place)!);
            File.WriteAllText(place, text);
        }
        Assets.Register(typeof(TestContent).Assembly);
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Content = _folder,
                Data = Path.Combine(_folder, "data"),
            }
        );
        _listen = fault => Faults.Add(fault.ToString());
        ContentLoader.Faulted += _listen;
    }

    public List<string> Faults { get; } = [];

    public void Dispose()
    {
        ContentLoader.Faulted -= _listen;
        Directory.Delete(_folder, true);
    }
}
