namespace Game;

/// <summary>Files that were made after this program. Its folder is built like content: art, screens, sounds, tables and texts.</summary>
public sealed record AssetBundle(string Name, string Folder);
