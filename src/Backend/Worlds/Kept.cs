using System.Text;
using System.Text.Json;
using Engine;
using Game;

namespace Backend;

/// <summary>Something that lies in a file of its own. It is read when first asked for; a file that can't be read is set aside.</summary>
sealed class Kept<T>(string file, Func<T> create) : IKept where T : class
{
    T? m_Value;
    string? m_Saved;

    public T Value => m_Value ??= Read();

    public void Save()
    {
        if (m_Value == null) return;
        string text = Json.Write(m_Value);
        if (text == m_Saved) return;
        Files.Write(file, text);
        m_Saved = text;
    }

    public void Revert() => m_Value = null;

    T Read()
    {
        if (m_Saved == null && Files.Read(file) is { } bytes) m_Saved = Encoding.UTF8.GetString(bytes);
        try
        {
            if (m_Saved != null && Json.Read<T>(m_Saved) is { } value) return value;
        }
        catch (JsonException error)
        {
            Files.SetAside(file, error.Message);
        }
        m_Saved = null;
        return create();
    }
}

interface IKept
{
    /// <summary>Writes what has changed since it was last written.</summary>
    void Save();

    /// <summary>Goes back to what was last written.</summary>
    void Revert();
}
