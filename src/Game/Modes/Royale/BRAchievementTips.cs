namespace Game;

/// <summary>What was achieved in a match: the first badge and their number, and all of them while it is pointed at.</summary>
public class BRAchievementTips : Component
{
    public UIPointerEvent m_PointerEvent;
    public BRAchieveUI m_FirstAchieve, m_AchieveTemplate;
    public Text m_Num;
    public SceneObject m_NumGO;

    /// <summary>Holds all badges, so far from the first.</summary>
    public SceneObject m_Tips;
    public Vector3 m_TipsOffset;

    List<BattleRoyaleAchievement> m_Achieves = [];

    /// <summary>Rows for those of these ids that are known and of this form of the mode, in the order in which they are shown.</summary>
    public static List<BattleRoyaleAchievement> Find(int[]? ids, bool isTeam) =>
        [.. (ids ?? []).Select(LocalResources.BattleRoyaleAchievementTable.Find).OfType<BattleRoyaleAchievement>().Where(row => row.isTeam == isTeam)
            .OrderBy(static row => row.priority)];

    public void SetInfo(List<BattleRoyaleAchievement> achieves)
    {
        m_Achieves = achieves;
        m_FirstAchieve.SetInfo(achieves.FirstOrDefault());
        m_Num.Value = NumberText.Of(achieves.Count);
        m_NumGO.SetActive(achieves.Count > 1);
    }

    public void ShowAchievementsTips(PointerEvent? pointer)
    {
        if (m_Achieves.Count < 2) return;
        m_Tips.SetActive(true);
        m_Tips.Position = m_PointerEvent.Owner.Position + m_TipsOffset;
        m_Tips.Fill(m_AchieveTemplate, m_Achieves, static (badge, row) => badge.SetInfo(row));
    }

    public void HideAchievementsTips(PointerEvent? pointer) => m_Tips.SetActive(false);

    protected override void OnCreated()
    {
        (m_PointerEvent.m_EnterEvent, m_PointerEvent.m_ExitEvent) = (ShowAchievementsTips, HideAchievementsTips);
        m_NumGO.SetActive(m_Achieves.Count > 1);
        m_Tips.SetActive(false);
    }
}
