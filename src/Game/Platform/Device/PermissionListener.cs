/*
 * Keeps the last answer about the microphone as a number, of which only 1 counts as granted.
 * Initialize clears it once per run, because its flag is static and is not reset. Later answers
 * come as text or as a number and overwrite it.
 */
namespace Game;

/// <summary>Knows whether the microphone may be used.</summary>
public class PermissionListener : Component
{
    public static bool IsInitialized { get; private set; }

    int m_AudioPermissionGranted;

    /// <summary>Absent only while the program ends.</summary>
    public static PermissionListener? Instance => Singleton.OrCreate(ref field);

    public bool AudioPermissionGranted => m_AudioPermissionGranted == 1;

    public void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        m_AudioPermissionGranted = 0;
        Debugger.Log("PermissionListener Initialize");
    }

    /// <summary>An answer of the device.</summary>
    public void OnRequestPermissionResult(string result)
    {
        Debugger.Log($"OnRequestPermissionResult {result}");
        // Text that is no number counts as 0, which is not granted.
        m_AudioPermissionGranted = int.TryParse(result, out int granted) ? granted : 0;
    }

    public void SetAudioPermissionGranted(int granted) => m_AudioPermissionGranted = granted;
}
