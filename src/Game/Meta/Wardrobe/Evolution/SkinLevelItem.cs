/*
 * Shows one skin with its level and a red point when a step is in reach, and hands its id to the
 * page when pressed. SetInfo fills the row; the page calls OnLevelUpper again when levels or
 * pieces may have changed.
 */
namespace Game;

/// <summary>A skin in the list of those that evolve.</summary>
public class SkinLevelItem : UIMaskItem
{
    public DropItemUI m_DropItemUI;
    public Text m_LevelText;

    /// <summary>The last says that its family has left the stores.</summary>
    public SceneObject m_LevelObj, m_RedPoint, m_Selected, m_OutIcon;

    [NonSerialized] public int m_SkinId;

    IntCallback? m_OnClickNotice;

    public void SetInfo(int skinId, int level, IntCallback onClick, bool own)
    {
        (m_SkinId, m_OnClickNotice) = (skinId, onClick);
        // Without residence info this is null, which doesn't equal 0, so the skin counts as not
        // withdrawn.
        bool withdrawn = LocalPlayerDatabase.FindResidenceInfoOfSkin(skinId)?.DownFrameTimeLeft == 0;
        m_OutIcon.SetActive(withdrawn);
        m_LevelObj.SetActive(own && !withdrawn);
        if (LocalPlayerDatabase.FindDropItemFromTypeId(skinId, DropItemType.Skin) is { } item) m_DropItemUI.SetInfo(item.Id, 1);
        else Debugger.LogError($"找不到皮肤{skinId}的对应itemId");
        m_DropItemUI.m_Icon?.Grey = !own;
        SetSelect(false);
        // Needs m_SkinId set above, since other ids are ignored.
        OnLevelUpper(skinId, level);
    }

    public void OnLevelUpper(int skinId, int level)
    {
        if (skinId != m_SkinId) return;
        m_LevelText.Value = StringUtility.Format(Localization.LevelFormat2, level);
        // Counts own pieces only, neither universal ones nor gold.
        m_RedPoint.SetActive(level > 0 && EvolutionData.StepInReach(skinId, level) is { isOpen: true });
    }

    public void SetSelect(bool selected) => m_Selected.SetActive(selected);
    public void OnButtonClick() => m_OnClickNotice?.Invoke(m_SkinId);
}
