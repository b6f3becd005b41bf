namespace Game;

/// <summary>Carries what lies over the arena in a match, and covers the arena while a match begins or ends.</summary>
public class InGameUI : Component
{
    static InGameUI? s_Inst;
    public static InGameUI? Inst => s_Inst.IfAlive();

    public void SetBlack() { }

    /// <summary>Lifts the cover.</summary>
    public void FadeScreen() { }
    public bool IsBlack() => false;

    /// <summary>Turns the music down to a volume, -1 for the usual one, or up again.</summary>
    public void FadeBGM(bool fade, float fadeVolume) { }
    public void PlayBGM(bool play) { }

    protected override void OnCreated() => s_Inst = this;
}
