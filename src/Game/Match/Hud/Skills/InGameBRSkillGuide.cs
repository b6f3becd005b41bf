using GameMessages;

namespace Game;

/// <summary>Tells new players how to use a skill, and that some need a foe in reach. One tip at a time, in turn with the other guides.</summary>
public class InGameBRSkillGuide : GameNetBehaviour
{
    const int c_Bat = 500005, c_BoostBan = 500003, c_Showings = 2;

    sealed class GuideItem(GuideType type, string text, float leftTime)
    {
        public GuideType Type => type;
        public string Text => text;
        public float LeftTime { get; set; } = leftTime;

        public bool IsAboutFiring => type is GuideType.BattleRoyale_SkillUse_Mobile or GuideType.BattleRoyale_SkillUse_PC;
        public bool IsDoneBy(int skillID) => IsAboutFiring || type == ReachGuideOf(skillID);
    }

    public SceneObject m_GuideTips;
    public Text m_TipsText;

    /// <summary>Seconds that a tip stays, and that it must have left to be shown again.</summary>
    public float m_AutoHideTime = 3, m_MinLeftTime = 1;

    /// <summary>The first is the one that is shown, or next.</summary>
    readonly List<GuideItem> m_GuideList = [];
    GuideItem? m_Shown;
    int m_SkillCounts, m_LastTryUseSkill;

    public void TryUseSkill(int skillID) => m_LastTryUseSkill = skillID;

    public override void OnActiveSkillsSync(RpcActiveSkillsSync msg)
    {
        if (!Owner.Active) return;
        m_SkillCounts = msg.skillIDs?.Length ?? 0;
        if (!GameRuntimeMP.BattleRoyaleMode) return;
        if (msg.skillIDs is [var first, ..])
        {
            Offer(GuideType.BattleRoyale_SkillUse_Mobile, Localization.SkillGuideMobile);
            if (ReachGuideOf(first) is { } guide)
                Offer(guide, StringUtility.Format(Localization.SkillRangeUseTips, LocalResources.SkillTable.Get(first).SkillName));
            else if (m_GuideList is [{ IsAboutFiring: false }, ..]) Drop(1);
        }
        else if (m_GuideList.Count > 0) Drop(m_GuideList.Count);
        if (msg.lastSkillSuccess) SkillUsed(m_LastTryUseSkill);
    }

    protected override void OnCreated()
    {
        m_GuideTips.SetActive(false);
        base.OnCreated();
        PlayerController.OnPlayerDead.Add(() => { if (m_GuideList.Count > 0) Drop(m_GuideList.Count); }, this);
    }

    protected override void OnEnabled() => this.WhileShown().Listen(ref NewPlayerGuideManager.m_NoQueueGuideInUse, NoGuideInUseCallback);

    /// <summary>A tip that is cut short by the end of the match must not keep the screen from other guides.</summary>
    protected override void OnDisabled()
    {
        m_GuideList.Clear();
        m_Shown = null;
        for (GuideType type = GuideType.BattleRoyale_Skill_AccelBan; type >= GuideType.BattleRoyale_SkillUse_Mobile; type--) NewPlayerGuideManager.Leave(type);
    }

    protected override void OnFrame()
    {
        if (m_Shown is not { } tip || (tip.LeftTime -= Clock.Delta) > 0) return;
        NewPlayerGuideManager.AddMark(tip.Type, 1);
        Drop(1);
    }

    static GuideType? ReachGuideOf(int skillID) => skillID switch
    {
        c_Bat => GuideType.BattleRoyale_Skill_Bat,
        c_BoostBan => GuideType.BattleRoyale_Skill_AccelBan,
        _ => null,
    };

    void Offer(GuideType type, string text)
    {
        if (GameRuntimeMP.WitnessMode || !NewPlayerGuideManager.NeedShow(type, null, c_Showings) || m_GuideList.Exists(tip => tip.Type == type)) return;
        m_GuideList.Add(new GuideItem(type, text, m_AutoHideTime));
        Queue(type);
    }

    void Queue(GuideType type) => NewPlayerGuideManager.TryShowQueueGuide(type, ShowNextTips, ForceHideGuide, false);

    void NoGuideInUseCallback()
    {
        if (m_GuideList is [var next, ..]) Queue(next.Type);
        else m_GuideTips.SetActive(false);
    }

    void ShowNextTips()
    {
        for (; m_GuideList is [var tip, ..] && (tip.LeftTime < m_MinLeftTime || m_SkillCounts == 0); m_GuideList.RemoveAt(0))
            if (tip.LeftTime < m_MinLeftTime) NewPlayerGuideManager.AddMark(tip.Type, 1);
        m_Shown = m_GuideList.FirstOrDefault();
        m_GuideTips.SetActive(m_Shown != null);
        if (m_Shown != null) m_TipsText.Value = m_Shown.Text;
        // The turn is given back once the queue has noted whose it is.
        else this.After(0, GiveTurnBack);
    }

    void ForceHideGuide() => Drop(0);

    void Drop(int tips)
    {
        m_GuideList.RemoveRange(0, tips);
        m_Shown = null;
        m_GuideTips.SetActive(false);
        GiveTurnBack();
    }

    void GiveTurnBack()
    {
        if (m_Shown == null && NewPlayerGuideManager.m_InUseQueueGuide?.type is >= GuideType.BattleRoyale_SkillUse_Mobile and <= GuideType.BattleRoyale_Skill_AccelBan)
            NewPlayerGuideManager.TryShowNextQueueGuide();
    }

    /// <summary>The shown tip ends in the next frame, and those that wait and have nothing more to say count as shown.</summary>
    void SkillUsed(int skillID)
    {
        if (skillID == 0 || m_GuideList.Count == 0) return;
        if (m_GuideList[0].IsDoneBy(skillID)) m_GuideList[0].LeftTime = 0;
        for (int i = m_GuideList.Count - 1; i > 0; i--)
        {
            if (!m_GuideList[i].IsDoneBy(skillID)) continue;
            NewPlayerGuideManager.AddMark(m_GuideList[i].Type, 1);
            m_GuideList.RemoveAt(i);
        }
        m_LastTryUseSkill = 0;
    }
}
