namespace Game;

/// <summary>How an object stood when it was made.</summary>
readonly struct InitialValues(SceneObject thing)
{
    readonly bool m_Active = thing.ActiveSelf;
    readonly Vector2 m_AnchoredPosition = thing.AnchoredPosition, m_SizeDelta = thing.SizeDelta;
    readonly Vector3 m_Angles = thing.Angles, m_Scale = thing.Scale;

    /// <summary>Notes an object and so many levels of its children.</summary>
    public static void Collect(SceneObject thing, int depth, List<InitialValues> into)
    {
        into.Add(new InitialValues(thing));
        if (depth <= 0) return;
        foreach (SceneObject child in thing.Children) Collect(child, depth - 1, into);
    }

    public void Restore()
    {
        thing.SetActive(m_Active);
        thing.AnchoredPosition = m_AnchoredPosition;
        thing.SizeDelta = m_SizeDelta;
        thing.Angles = m_Angles;
        thing.Scale = m_Scale;
    }
}
