using System.Xml.Linq;

namespace Game;

/// <summary>One XML element, asked for what lies directly below it. Constructed from text that is no XML, it throws.</summary>
public class XmlItem(XElement e)
{
    public readonly XElement xmlElement = e;

    public XmlItem(string xmlText) : this(XElement.Parse(xmlText)) { }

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
