using System.Xml;
using System.Xml.Linq;

namespace Game;

/// <summary>One XML element, asked for what lies directly below it. Constructed from text that is no XML, it throws.</summary>
public class XmlItem(XElement e)
{
    const int c_Deepest = 64;

    public readonly XElement xmlElement = e;

    public XmlItem(string xmlText) : this(Parse(xmlText)) { }

    /// <summary>For what a server sent: throws for a text nested so deeply that building its tree would hold the game up.</summary>
    public static XElement Parse(string text)
    {
        using XmlReader reader = XmlReader.Create(new StringReader(text), new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
        while (reader.Read())
            if (reader.Depth > c_Deepest) throw new XmlException("It is nested too deeply.");
        return XElement.Parse(text);
    }

    public XmlItem? FindWithNameAttribute(string name)
    {
        XElement? found = xmlElement.Elements().FirstOrDefault(child => child.Attribute("name")?.Value == name);
        return found == null ? null : new XmlItem(found);
    }

    public string FindTextWithTag(string tag) => Child(tag)?.Value ?? "";
    public string FindAttributeContentWithTag(string tag, string keyName) => Child(tag)?.Attribute(keyName)?.Value ?? "";

    // Cloud stores answer with a namespace, which nobody who asks for a tag knows.
    XElement? Child(string tag) => xmlElement.Elements().FirstOrDefault(child => child.Name.LocalName == tag);
}
