using GameMessages;

namespace Game;

/// <summary>The player's dress level and the way to the next, beside the guide and the awards.</summary>
public class DressLevelHeader : Component
{
    const int c_Help = 1010;

    public DressLevelItemUI m_CurLevelItemUI;
    public Image m_Progress;
    public Text m_ProgressText, m_NextLevelDescText;

    /// <summary>Looks have run out, and the value is below that of the level.</summary>
    public SceneObject m_DressValueDownWarning;

    public void OnRuleButtonClicked() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.Help_M, c_Help, null, null);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(DressLevelManager.OnAwardsChanged, RefreshUI);
        this.DrawSoon(RefreshUI);
    }

    void RefreshUI()
    {
        int level = DressLevelManager.Inst.CurLevel, value = DressLevelManager.Inst.CurValue;
        DressLevelInfo row = LocalResources.DressLevelTable.Get(level);
        int need = Math.Max(row.UpgradeNeedValue, 1), inLevel = Math.Clamp(value - row.MinValue, 0, need);
        bool atTop = LocalResources.DressLevelTable.Find(level + 1) == null;
        m_CurLevelItemUI.SetLevel(level);
        m_Progress.FillAmount = atTop ? 1 : (float)inLevel / need;
        m_ProgressText.Value = atTop ? Localization.MaxLvl : $"{inLevel}/{need}";
        m_NextLevelDescText.Value = atTop
            ? Localization.DressLevelIsMax : StringUtility.Format(Localization.DressLevelUpDescFormat, need - inLevel);
        m_DressValueDownWarning.SetActive(value < row.MinValue);
    }
}
