using GameMessages;

namespace Game;

/// <summary>The skills that the snake has chosen in the free battle, a row for each.</summary>
public class InGameLevelNSkillUI : GameNetBehaviour
{
    static InGameLevelNSkillUI? s_Inst;
    public static InGameLevelNSkillUI? Inst => s_Inst.IfAlive();

    public LevelNSkillItem m_LevelNSkillItemTemplate;
    public SceneObject m_Rows;

    /// <summary>Towards the last level.</summary>
    public Image m_Progress;

    /// <summary>How much higher the rows stand for a spectator, who has buttons below them.</summary>
    public float m_WatchersBar;

    readonly List<LevelNSkillItem> m_Items = [];
    int m_Level, m_SkillByte, m_Exp;

    /// <summary>A row comes after its talent was told.</summary>
    RpcTalentedSkillSync? m_Talents;

    /// <summary>The positions whose skill has had its entry. They outlast the own snake's name tags, and end with the match.</summary>
    public HashSet<int> EnteredChoices { get; } = [];

    /// <summary>A skill that is being chosen shows only when it has landed.</summary>
    public void SetInfo(int level, int exp, int skillByte)
    {
        if (InGameLevelUpPopup.Inst is { IsSelecting: true } || (level, exp, skillByte) == (m_Level, m_Exp, m_SkillByte)) return;
        (m_Level, m_Exp, m_SkillByte) = (level, exp, skillByte);
        MarkDirty();
    }

    public void MarkDirty() => this.DrawSoon(Draw);

    public int GetActiveIndex() => m_Items.Count(static row => row.Owner.Active);

    public override void OnTalentedSkillSync(RpcTalentedSkillSync msg)
    {
        m_Talents = msg;
        foreach (LevelNSkillItem row in m_Items) row.OnTalentedSkillSync(msg);
    }

    public override void OnReSpawn(RpcReSpawn msg)
    {
        if (msg.playerID == InGameSceneMP.Inst?.PlayerID) m_Items.ForEach(static row => row.OnReSpawn());
    }

    protected override void OnStart()
    {
        s_Inst = this;
        PlayerController.OnOtherWatched.Add(ForgetChoices);
        if (GameRuntimeMP.WitnessMode) m_Rows.AnchoredPosition += new Vector2(0, m_WatchersBar);
        while (m_Items.Count < FreeBattleTable.Choices) m_Items.Add(m_LevelNSkillItemTemplate.Copy(m_Rows));
        MarkDirty();
    }

    void ForgetChoices()
    {
        InGameScene.Inst?.m_ExtraViewSize = 1;
        EnteredChoices.Clear();
    }

    void Draw()
    {
        m_Progress.FillAmount = UIProgressBar.Share(m_Exp, LocalResources.FreebattleLevelTable[^1].MinExp);
        for (int position = 0; position < m_Items.Count; position++)
        {
            (LevelNSkillItem row, int skill) = (m_Items[position], FreeBattleTable.SkillAt(m_SkillByte, position));
            row.Owner.SetActive(skill != 0);
            if (skill == 0 || skill == row.SkillID) continue;
            row.SetInfo(skill);
            if (m_Talents != null) row.OnTalentedSkillSync(m_Talents);
        }
    }
}
