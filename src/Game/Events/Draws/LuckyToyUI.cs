using GameMessages;

namespace Game;

/// <summary>The capsule machine, still without content.</summary>
[Unbuilt]
public class LuckyToyUI : Component
{
    public static LuckyToyUI? Inst => null;

    [NonSerialized] public int m_CurPageIndex;
    [NonSerialized] public LuckyToyInfo? m_CurTheme;
}
