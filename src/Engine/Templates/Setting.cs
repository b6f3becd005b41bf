using System.Xml.Linq;

namespace Engine;

/// <summary>A word of a file that becomes a component's value: an attribute, or an element with nested data.</summary>
readonly record struct Setting(XObject Source, Scope Scope)
{
    public string Text => Source is XAttribute attribute ? attribute.Value : ((XElement)Source).Value.Trim();

    /// <summary>The same without the file around it, which it would keep in memory; null when it can name an object there.</summary>
    public Setting? Apart => Source is XElement { HasAttributes: true } or XElement { HasElements: true } || Text.Contains('#') ? null
        : new Setting(DataFaults.Apart(Source, Text), new Scope());
}
