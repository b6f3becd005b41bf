namespace Game;

/// <summary>Opens the preview of the card that its screen has filled.</summary>
public class ShareButton : Component
{
    public UIPopup m_PreviewUI;
    public DayFirstShareTips? m_DayFirstShareTipsTemplate;

    DayFirstShareTips? m_DayFirstShareTips;

    protected override void OnCreated() => m_DayFirstShareTips = m_DayFirstShareTipsTemplate?.Copy(Owner);

    public void OnShare() => UILobby.Show<SharePreviewUI>(m_PreviewUI.Owner)?.m_OnShareSuccess = () => m_DayFirstShareTips?.OnShareSuccess();
}
