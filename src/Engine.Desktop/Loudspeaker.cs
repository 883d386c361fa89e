using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>Plays what the mixer mixes. A machine without a sound device stays silent.</summary>
sealed unsafe class Loudspeaker : IDisposable
{
    readonly bool _works;
    readonly AudioStream _stream;

    public Loudspeaker(bool silent)
    {
        if (silent)
            return;
        Hush();
        InitAudioDevice();
        _works = IsAudioDeviceReady();
        if (!_works)
        {
            Log.Info("There is no sound device: playing silently");
            return;
        }
        SetAudioStreamBufferSizeDefault(1024);
        _stream = LoadAudioStream(Mixer.Rate, 32, 2);
        SetAudioStreamCallback(_stream, &Fill);
        PlayAudioStream(_stream);
    }

    public void Dispose()
    {
        if (!_works)
            return;
        StopAudioStream(_stream);
        UnloadAudioStream(_stream);
        CloseAudioDevice();
    }

    /// <summary>Runs on the device's thread.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var samples = new Span<float>(buffer, (int)frames * 2);
        try
        {
            Mixer.Render(samples);
        }
        catch (Exception e)
        {
            // An exception must not leave through the device's own code.
            samples.Clear();
            Log.Exception(e);
        }
    }

    /// <summary>The system's sound library tells a machine without a sound card so in twenty lines.</summary>
    static void Hush()
    {
        try
        {
            SetErrorHandler(&Ignore);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Then it writes nothing either.
        }
    }

    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    static extern int SetErrorHandler(
        delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler
    );

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* text) { }
}
