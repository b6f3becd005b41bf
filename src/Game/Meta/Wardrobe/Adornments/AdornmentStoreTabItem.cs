namespace Game;

/// <param name="ID">Of its group of pendants or ornaments.</param>
/// <param name="isShow">The tab of the player's own pendants has no button.</param>
public sealed record AdornmentStoreTabInfo(string name, int ID, int showPriority, bool isShow);

/// <summary>A group of the store: how much of it is owned, and whether it is new or leaves.</summary>
public class AdornmentStoreTabItem : UITabButton
{
    public SceneObject NewPoint, m_Out;
    public Text m_ProgressSelected, m_ProgressSelect;
    public Caption m_Discontinue;

    [NonSerialized] public int m_Index;
    [NonSerialized] public IntCallback? OnSelected;

    public bool IsShowingRedPoint() => m_RedPoint is { ActiveSelf: true };
    public void ShowNewPoint(bool show) => NewPoint.SetActive(show);
    public void ShowOut(bool show) => m_Out.SetActive(show);
    public void SetProgress(int own, int total) => m_ProgressSelected.Value = m_ProgressSelect.Value = $"{own}/{total}";

    public void SetDiscontinueTime(bool show, int timestamp)
    {
        int days = (timestamp - UtcTimeStamp.Now) / UtcTimeStamp.DAYSECOND + 1;
        m_Discontinue.Value = show && days >= 1 ? days + Localization.Day + Localization.AfterOut : "";
    }

    public override void Select(bool select)
    {
        base.Select(select);
        m_ProgressSelected.Owner.SetActive(select);
        m_ProgressSelect.Owner.SetActive(!select);
    }

    public override void OnClicked()
    {
        base.OnClicked();
        if (!m_IsSelected) OnSelected?.Invoke(m_Index);
    }
}
