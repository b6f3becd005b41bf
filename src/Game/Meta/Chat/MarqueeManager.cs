namespace Game;

/// <summary>The lines that run through the lobby.</summary>
[Unbuilt]
public class MarqueeManager : Component
{
    public static MarqueeManager? Instance => null;

    [NonSerialized] public MarqueeChannel? m_NormalChannel;

    public void SyncMarqueeIds(int[] ids) { }
    public void SyncSpecialChannel(int id) { }
}
