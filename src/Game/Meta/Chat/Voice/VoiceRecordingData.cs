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
        // A chat that was copied from another computer can name any path.
        string file = voiceDataPath + Path.GetFileName(path);
        if (isEmpty || !isPersistent || !File.Exists(file)) return false;
        File.Delete(file);
        (length, bytes, path) = (0, 0, "");
        return true;
    }
}
