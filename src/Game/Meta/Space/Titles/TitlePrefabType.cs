namespace Game;

/// <summary>The two sizes in which titles are drawn.</summary>
public enum TitlePrefabType { None = -1, Big, Small }
