namespace Game;

/// <summary>A panel of looks for the selected skin. Only its mark so far.</summary>
[Unbuilt]
[PerLogin]
public static class WardrobePendants
{
    /// <summary>The skin that was dressed here last.</summary>
    public static int m_ChangePendantSkinID;
}
