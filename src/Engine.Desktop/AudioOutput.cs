using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>Plays the output of the mixer. Without an audio device the game is silent.</summary>
sealed unsafe class AudioOutput : IDisposable
{
    readonly bool _works;
    readonly AudioStream _stream;

    public AudioOutput(bool silent)
    {
        if (silent)
            return;
        SuppressErrors();
        InitAudioDevice();
        _works = IsAudioDeviceReady();
        if (!_works)
        {
            Log.Info("There is no audio device: the game is silent");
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

    /// <summary>Called on the audio thread.</summary>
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
            // An exception must not propagate into native code.
            samples.Clear();
            Log.Exception(e);
        }
    }

    /// <summary>Suppresses the twenty lines of errors that ALSA prints on a machine without a sound card.</summary>
    static void SuppressErrors()
    {
        try
        {
            SetErrorHandler(&Ignore);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            // Without the library there are no such messages.
        }
    }

    [DllImport("libasound.so.2", EntryPoint = "snd_lib_error_set_handler")]
    static extern int SetErrorHandler(
        delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void> handler
    );

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(byte* file, int line, byte* function, int error, byte* text) { }
}
