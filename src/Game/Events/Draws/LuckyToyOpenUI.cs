using GameMessages;

namespace Game;

/// <summary>What came out of the capsule machine, still without content.</summary>
[Unbuilt]
public class LuckyToyOpenUI : Component
{
    public static LuckyToyOpenUI? Inst => null;

    [NonSerialized] public bool getSkin, getPendant;
    [NonSerialized] public LuckyToyInfo? m_CurTheme;
}
