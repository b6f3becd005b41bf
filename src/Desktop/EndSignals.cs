using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>Ctrl+C, a closed terminal and a log-out end the game as its window does, so that friends who play on its servers hear of it.</summary>
static class EndSignals
{
    /// <summary>Milliseconds after which a signal ends the program by itself, because the game hangs.</summary>
    const int c_Patience = 1500;

    // A registration ends when nobody holds it.
    static readonly List<PosixSignalRegistration> s_Registrations = [];
    static volatile bool s_HaveCome;

    public static bool HaveCome => s_HaveCome;

    /// <summary>To be called before the window's library begins, which would take the signals for itself.</summary>
    public static void Await()
    {
        foreach (PosixSignal signal in new[] { PosixSignal.SIGINT, PosixSignal.SIGTERM, PosixSignal.SIGHUP })
            s_Registrations.Add(PosixSignalRegistration.Create(signal, static _ =>
            {
                s_HaveCome = true;
                Thread.Sleep(c_Patience);
            }));
    }
}
