namespace Game;

/// <summary>How an object stood when it was made.</summary>
readonly struct InitialValues(SceneObject thing)
{
    readonly bool m_Active = thing.ActiveSelf;
    readonly Vector2 m_AnchoredPosition = thing.AnchoredPosition, m_SizeDelta = thing.SizeDelta;
    readonly Vector3 m_Angles = thing.Angles, m_Scale = thing.Scale;

    public static void Collect(SceneObject thing, List<InitialValues> into)
    {
        into.Add(new InitialValues(thing));
        foreach (SceneObject child in thing.Children) Collect(child, into);
    }

    public void Restore()
    {
        thing.SetActive(m_Active);
        (thing.AnchoredPosition, thing.SizeDelta, thing.Angles, thing.Scale) = (m_AnchoredPosition, m_SizeDelta, m_Angles, m_Scale);
    }
}
