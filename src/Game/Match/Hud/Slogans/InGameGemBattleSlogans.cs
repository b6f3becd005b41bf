using GameMessages;

namespace Game;

/// <summary>The banners of the gem battle: one word's at a time, and in the colour of the team of the player whom it names second.</summary>
public class InGameGemBattleSlogans : InGameCommonSlogans
{
    [Serializable]
    public class GemBattleSlogan
    {
        /// <summary>0 for the banner of a word that names nobody.</summary>
        public int teamID;
        public int msgID;
        public SceneObject slogan;
        public float showTime = 1.8f;
    }

    const float c_BannerSeconds = 2;

    /// <summary>The words that have banners.</summary>
    public int[] m_GemSlogans = [];
    public List<GemBattleSlogan> m_SlogansObjs = [];

    readonly Queue<RpcSysInfoWords> m_Infos = [];
    bool m_Busy;

    public override void TryAddToQueue(RpcSysInfoWords msg)
    {
        foreach (int word in m_GemSlogans)
            if (word == msg.wordID) m_Infos.Enqueue(msg);
    }

    protected override void OnFrame()
    {
        if (InGameSlogans.IsBottomCovered) InGameSlogans.Clear(m_EffectPos);
        if (!m_Busy && IsPlaying && m_Infos.Count > 0 && InGameSlogans.TakeBottom(c_BannerSeconds)) ShowSlogan(m_Infos.Dequeue());
    }

    void ShowSlogan(RpcSysInfoWords msg)
    {
        List<GemBattleSlogan> banners = msg.paramList is [_, var named, ..]
            ? m_SlogansObjs.FindAll(banner => banner.teamID == InGameSceneMP.Inst!.AllNames.Values.LastOrDefault(player => player.name == named)?.teamOrderID)
            : m_SlogansObjs.FindAll(banner => banner.teamID == 0 && banner.msgID == msg.wordID);
        if (banners.Count == 0) return;
        m_Busy = true;
        foreach (GemBattleSlogan banner in banners) PoolSpawner.Spawn(banner.slogan, m_EffectPos);
        this.After(TurnOf(banners.Min(static banner => banner.showTime)), () => m_Busy = false);
    }
}
