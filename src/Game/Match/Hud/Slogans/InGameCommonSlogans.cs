/*
 * Shows scene-configured banners for words sent by the server. TryAddToQueue puts each banner
 * whose msgID matches the word on a waiting list, and OnFrame starts at most one of them per
 * frame. ShowSlogan marks the banner's type as busy and sets a timer that frees it again, so
 * banners of different types may overlap. A subclass can replace the queueing and the frame step
 * and still use IsPlaying and TurnOf.
 */
using GameMessages;

namespace Game;

/// <summary>Banners that a scene has for some of the server's words. Two of one type never play together.</summary>
public class InGameCommonSlogans : GameNetBehaviour
{
    [Serializable]
    public class CommonSlogan
    {
        public int msgID, type;

        /// <summary>Ends by itself.</summary>
        public SceneObject? slogan;
        public AudioItem? audio;
        public float showTime = 1.8f;
    }

    public static InGameCommonSlogans? Inst { get => field.IfAlive(); private set; }

    public List<CommonSlogan> m_Slogans = [];
    public SceneObject m_EffectPos;

    readonly List<int> m_IsTypeShowing = [];
    readonly List<CommonSlogan> m_SlogansList = [];

    protected static bool IsPlaying => PlayerController.Inst != null && InGameSceneMP.Inst?.PlayerInfo != null;

    public virtual void TryAddToQueue(RpcSysInfoWords msg) => m_SlogansList.AddRange(m_Slogans.Where(slogan => slogan.msgID == msg.wordID));

    /// <summary>A banner's turn is counted in whole seconds.</summary>
    protected static float TurnOf(float showTime) => Math.Max(MathF.Floor(showTime) + 1, 0);

    protected override void OnCreated()
    {
        base.OnCreated();
        Inst = this;
    }

    /// <summary>The newest whose type is free.</summary>
    protected override void OnFrame()
    {
        // Runs from the end, where the newest were added; a banner whose type is busy stays listed
        // for a later frame.
        for (int i = m_SlogansList.Count - 1; i >= 0 && IsPlaying; i--)
        {
            CommonSlogan next = m_SlogansList[i];
            if (m_IsTypeShowing.Contains(next.type)) continue;
            m_SlogansList.RemoveAt(i);
            ShowSlogan(next);
            return;
        }
    }

    void ShowSlogan(CommonSlogan banner)
    {
        m_IsTypeShowing.Add(banner.type);
        if (banner.slogan != null) PoolSpawner.Spawn(banner.slogan, m_EffectPos);
        SoundManager.PlayOnce(banner.audio);
        // The default 1.8 holds the type for 2 seconds, and an exact 2 would hold it for 3.
        this.After(TurnOf(banner.showTime), () => m_IsTypeShowing.Remove(banner.type));
    }
}
