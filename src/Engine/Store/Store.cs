using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>
/// Small settings under their keys: whole numbers, numbers and texts. Autosave writes them within a second, when nobody sees the
/// window and when the game ends; <see cref="Flush"/> is for what must not be lost even if the game is killed now.
/// </summary>
public static class Store
{
    const string c_FileName = "settings.json";

    static readonly Lock s_Lock = new(), s_File = new();
    static Dictionary<string, object>? s_Values;
    static string s_Folder = "";
    static bool s_Changed;

    /// <summary>False while the file can't be opened. What it holds still counts, so nothing is written over it until then.</summary>
    static bool s_IsRead;
    static double s_Written;

    public static int Get(string key, int otherwise) => Find(key) is int value ? value : otherwise;
    public static float Get(string key, float otherwise) => Find(key) switch { float value => value, int value => value, _ => otherwise };
    public static string Get(string key, string otherwise) => Find(key) as string ?? otherwise;

    public static void Set(string key, int value) => Put(key, value);
    public static void Set(string key, float value) => Put(key, value);
    public static void Set(string key, string value) => Put(key, value);

    public static bool Has(string key) => Find(key) != null;

    public static void Delete(string key)
    {
        lock (s_Lock) s_Changed |= Values().Remove(key);
    }

    public static void DeleteAll()
    {
        lock (s_Lock)
        {
            Values().Clear();
            s_Changed = true;
        }
    }

    public static void Flush()
    {
        lock (s_File)
        {
            byte[] bytes;
            string path;
            // Nobody who reads a setting waits for the disk.
            lock (s_Lock)
            {
                if (!s_Changed || !(s_IsRead || TryRead())) return;
                (bytes, path, s_Changed) = (Encoded(Values()), Path.Combine(s_Folder, c_FileName), false);
            }
            try { Saves.Write(path, bytes); }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                lock (s_Lock) s_Changed = true;
                Log.Exception(error, "Store");
            }
        }
    }

    internal static void RunFrame()
    {
        if (!s_Changed || Math.Abs(Clock.RealTime - s_Written) < 1) return;
        s_Written = Clock.RealTime;
        // Where somebody watches, no frame waits for the disk either.
        if (RenderBudget.PerFrame == null) Flush();
        else Task.Run(Flush);
    }

    /// <summary>Forgets what was not written, as a new start does.</summary>
    internal static void Reset()
    {
        s_Values = null;
        Saves.TakeTrouble();
    }

    static object? Find(string key)
    {
        lock (s_Lock) return Values().GetValueOrDefault(key);
    }

    static void Put(string key, object value)
    {
        lock (s_Lock)
        {
            if (value.Equals(Values().GetValueOrDefault(key))) return;
            Values()[key] = value;
            s_Changed = true;
        }
    }

    /// <summary>Read on first use, and again when the data folder is another.</summary>
    static Dictionary<string, object> Values()
    {
        if (s_Values != null && s_Folder == Files.Data) return s_Values;
        (s_Folder, s_Changed, s_Values) = (Files.Data, false, []);
        TryRead();
        return s_Values;
    }

    /// <summary>What was set in the meantime stays.</summary>
    static bool TryRead()
    {
        try
        {
            Dictionary<string, object> read = Saves.Read(c_FileName, Decoded) ?? [];
            foreach ((string key, object value) in s_Values!) read[key] = value;
            (s_Values, s_IsRead) = (read, true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            s_IsRead = false;
            Log.Exception(error, "Store");
        }
        return s_IsRead;
    }

    static Dictionary<string, object> Decoded(byte[] bytes)
    {
        using JsonDocument document = JsonDocument.Parse(bytes);
        Dictionary<string, object> values = [];
        foreach (JsonProperty entry in document.RootElement.EnumerateObject()) values[entry.Name] = Decoded(entry.Value);
        return values;
    }

    static object Decoded(JsonElement value) =>
        value.ValueKind == JsonValueKind.String ? value.GetString()! : value.TryGetInt32(out int whole) ? whole : (object)value.GetSingle();

    static byte[] Encoded(Dictionary<string, object> values)
    {
        using MemoryStream stream = new();
        using (Utf8JsonWriter writer = new(stream, new JsonWriterOptions { Indented = true }))
        {
            writer.WriteStartObject();
            foreach ((string key, object value) in values)
            {
                writer.WritePropertyName(key);
                if (value is string text) writer.WriteStringValue(text);
                else if (value is int whole) writer.WriteNumberValue(whole);
                else writer.WriteRawValue(Written((float)value));
            }
            writer.WriteEndObject();
        }
        return stream.ToArray();
    }

    static string Written(float number) => float.IsFinite(number) ? number.ToString("0.0########", CultureInfo.InvariantCulture) : "0.0";
}
