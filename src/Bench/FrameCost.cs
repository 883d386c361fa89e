using System.Numerics;
using Engine;
using Game;
using SkiaSharp;

namespace Bench;

/// <param name="Mean">CPU milliseconds per frame for battle, UI and draw lists.</param>
/// <param name="Worst">The 99th percentile.</param>
/// <param name="Garbage">Allocated bytes per frame.</param>
internal sealed record FrameCost(double Mean, double Worst, long Garbage)
{
    private const float FrameTime = 1 / 60f;
    private const int WarmUp = 1800;
    private const int Frames = 3600;

    public static FrameCost Measure(string data)
    {
        App.Start(
            new AppOptions
            {
                Seed = 1,
                Data = data,
                Desktop = new DrawRecorder(),
            }
        );
        QuickMatch.Start("Deathmatch", null, true, isSeen: true);
        for (int i = 0; i < WarmUp; i++)
            App.Frame(FrameTime);
        double[] times = new double[Frames];
        long garbage = -GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            double start = ProcessorTime.Seconds;
            App.Frame(FrameTime);
            times[i] = (ProcessorTime.Seconds - start) * 1000;
        }
        garbage += GC.GetAllocatedBytesForCurrentThread();
        Array.Sort(times);
        return new(times.Average(), times[Frames * 99 / 100], garbage / Frames);
    }

    /// <summary>A window that does the same work as the real one, up to the draw calls.</summary>
    private sealed class DrawRecorder : IDesktop
    {
        private readonly DrawList _list = new();
        private readonly SKPictureRecorder _recorder = new();

        public Vector2 Size => new(1280, 720);
        public string Clipboard { get; set; } = "";
        public bool CapturesPointer { get; set; }

        public void Poll(InputFrame input) { }

        public void OpenAddress(string url) { }

        public void Draw()
        {
            RenderWorld.UpdateTransforms();
            foreach (Camera camera in RenderWorld.Cameras.Concat(RenderWorld.Once))
            {
                if (!camera.Exists())
                    continue;
                Matrix4x4 view = camera.ViewMatrix * camera.Projection;
                _list.Gather(view, camera.Mask, DrawPurpose.MovingShadows, camera.Object.Position);
                _list.Gather(view, camera.Mask, DrawPurpose.All, camera.Object.Position);
            }
            RenderWorld.Once.Clear();
            UiPainter.Paint(_recorder.BeginRecording(new SKRect(0, 0, Size.X, Size.Y)));
            _recorder.EndRecording().Dispose();
        }
    }
}
