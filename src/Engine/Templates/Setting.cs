using System.Xml.Linq;

namespace Engine;

/// <summary>A word of a file that becomes a component's value: an attribute, or an element with nested data.</summary>
readonly record struct Setting(XObject Source, Scope Scope)
{
    public string Text => Source is XAttribute attribute ? attribute.Value : ((XElement)Source).Value.Trim();
}
