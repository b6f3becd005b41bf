namespace Game;

/// <summary>A letter to players who come back, still without content.</summary>
[Unbuilt]
public class BackFlowLetterUI : Component
{
    [NonSerialized] public int m_OfflineDayCount;
}
