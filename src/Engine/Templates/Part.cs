using System.Xml.Linq;

namespace Engine;

/// <summary>A component to be; its type may become a subclass when a derived template says so.</summary>
/// <param name="type">Its class.</param>
/// <param name="source">The word that named it.</param>
/// <param name="writtenIn">The object's element around that word.</param>
/// <param name="scope">Where its fields look for objects.</param>
sealed class Part(Type type, XObject source, XElement writtenIn, Scope scope)
{
    public Type Type = type;
    public XObject Source = source;
    public readonly XElement WrittenIn = writtenIn;

    /// <summary>More than one when a template's user made the component a subclass.</summary>
    public readonly List<Scope> Scopes = [scope];
}
