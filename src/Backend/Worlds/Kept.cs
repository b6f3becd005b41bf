using System.Text;
using System.Text.Json;
using Engine;
using Game;

namespace Backend;

/// <summary>Something that lies in a file of its own. It is read when first asked for; a damaged file comes back from the one before it.</summary>
/// <param name="world">Whose files the addresses in it lead to.</param>
/// <param name="file">Its path.</param>
/// <param name="mark">A field that every file of its kind has: without it, the file is JSON, but no save.</param>
/// <param name="create">Makes it where nothing is saved.</param>
sealed class Kept<T>(World world, string file, string mark, Func<T> create) : IKept where T : class
{
    T? m_Value;
    string? m_Saved;

    public T Value => m_Value ??= m_Saved != null ? Json.Read<T>(m_Saved)! : Saves.Read(file, Understand) ?? create();

    public void Save()
    {
        if (m_Value == null) return;
        string text = Json.Write(m_Value);
        if (text == m_Saved) return;
        Saves.Write(file, Encoding.UTF8.GetBytes(text));
        m_Saved = text;
    }

    public void Revert() => m_Value = null;

    T? Understand(byte[] bytes)
    {
        string text = FileStore.MoveAddresses(Encoding.UTF8.GetString(bytes), world.Address);
        using JsonDocument document = JsonDocument.Parse(text);
        if (!document.RootElement.TryGetProperty(mark, out JsonElement marked) || marked.ValueKind == JsonValueKind.Null) return null;
        T value = (T)Json.Read(document.RootElement, typeof(T))!;
        m_Saved = text;
        return value;
    }
}

interface IKept
{
    /// <summary>Writes what has changed since it was last written.</summary>
    void Save();

    /// <summary>Goes back to what was last written.</summary>
    void Revert();
}
