using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>Which server answers which message.</summary>
public class GameMessageRoute
{
    readonly Dictionary<ushort, string> m_Route = [];
    string? m_DefulatURL;

    /// <summary>Null until a table was fetched, and once it is out of date.</summary>
    public static GameMessageRoute? Inst { get; private set; }

    public static void Clear() => Inst = null;

    /// <summary>
    /// Reads a table such as &lt;r name="URL"&gt;&lt;s name="URL of some"&gt;&lt;m&gt;30001&lt;/m&gt;&lt;/s&gt;&lt;/r&gt;.
    /// Keeps the old one, and answers false, when the text is none or leads nowhere.
    /// </summary>
    public static bool Initialize(string routeXML)
    {
        XElement root;
        try { root = XmlItem.Parse(routeXML); }
        catch (XmlException error)
        {
            Debugger.LogWarning($"GameMessageRoute: {error.Message}");
            return false;
        }
        GameMessageRoute table = new() { m_DefulatURL = root.Attribute("name")?.Value };
        foreach (XElement server in root.Elements())
            if (server.Attribute("name")?.Value is { } url)
                foreach (XElement message in server.Elements())
                    if (ushort.TryParse(message.Value, out ushort id)) table.m_Route.TryAdd(id, url);
        if (table.m_DefulatURL == null && table.m_Route.Count == 0) return false;
        Inst = table;
        return true;
    }

    public string GetURL(ushort msgID) => m_Route.GetValueOrDefault(msgID) ?? m_DefulatURL ?? "";
}
