using GameMessages;

namespace Game;

// The ring that fills up towards the next choice, with a tick for each level on the way.
public partial class InGameLevelUpPopup
{
    /// <summary>Hidden together with its parent once all are reached.</summary>
    public Image m_Progress;
    public Text m_LevelText;
    public SceneObject m_LevelPointerTemp;

    readonly List<SceneObject> m_LevelPointers = [];
    int lastLevel = -1;

    /// <summary>The levels of the last choice and the next; 0 where there is none.</summary>
    int m_From, m_To;

    public void UpdateUI()
    {
        if (InGameSceneMP.Inst is not { OwnName: { } own }) return;
        int exp = own.GetReservedValue((int)ParamKey.FreeBattle_Exp, 0), level = FreeBattleTable.LevelOf(exp);
        if (level != lastLevel) ShowStretch(lastLevel = level);
        m_Progress.FillAmount = UIProgressBar.Share(level - m_From + FreeBattleTable.ProgressOf(exp), m_To - m_From);
    }

    void ShowStretch(int level)
    {
        FreebattleLevelInfo[] choices = FreeBattleTable.SkillLevels;
        (m_From, m_To) = (Array.FindLast(choices, row => row.Id <= level)?.Id ?? 0, Array.Find(choices, row => row.Id > level)?.Id ?? 0);
        m_Progress.Owner.Parent!.SetActive(m_To != 0);
        m_LevelText.Value = $"{m_To}级\n解锁";
        int ticks = m_To - m_From;
        while (m_LevelPointers.Count < ticks) m_LevelPointers.Add(m_LevelPointerTemp.Copy(m_Progress.Owner));
        foreach ((int i, SceneObject tick) in m_LevelPointers.Index())
        {
            tick.SetActive(i < ticks);
            if (i < ticks) tick.Angles = new Vector3(0, 0, 90 - i * 360 / ticks);
        }
    }
}
