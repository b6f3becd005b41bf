namespace Game;

/// <summary>An uploaded voice recording and, while it is there, its local file.</summary>
public struct VoiceRecordingData
{
    public const string VOICE_DATA_FOLDER = "VoiceRecordingData", VOICE_DATA_EXT = ".dat";

    public string id;
    public int length, bytes;
    public string path;

    public static VoiceRecordingData Empty => new() { id = "", path = "" };
    public static string voiceDataPath => Files.Place(VOICE_DATA_FOLDER) + "/";

    public readonly bool isEmpty => length == 0;
    public readonly bool isPersistent => !string.IsNullOrEmpty(path);

    /// <summary>Deletes the local file, if there is one.</summary>
    public bool Delete()
    {
        if (isEmpty || !isPersistent || !File.Exists(path)) return false;
        File.Delete(path);
        (length, bytes, path) = (0, 0, "");
        return true;
    }
}
