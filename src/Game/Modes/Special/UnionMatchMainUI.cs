namespace Game;

/// <summary>The page of the guild contest. There are no contests yet, so their stages have no names.</summary>
[Unbuilt]
public static class UnionMatchMainUI
{
    public static string GetMatchTypeName(int type) => "";
}
