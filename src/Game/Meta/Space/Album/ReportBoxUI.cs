using GameMessages;

namespace Game;

/// <summary>Reports another player's photo, for a reason that has to be chosen.</summary>
public class ReportBoxUI : UIEventListener
{
    int m_reasonId, m_photoId;
    string? m_photoUrl;
    uint m_accusedRoleId;

    public static void ShowReportBoxUI(ReportBoxUI template, int photoId, string photoUrl, uint ownerRoleId)
    {
        if (UILobby.Show<ReportBoxUI>(template.Owner) is { } box) (box.m_photoId, box.m_photoUrl, box.m_accusedRoleId) = (photoId, photoUrl, ownerRoleId);
    }

    /// <summary>Each choice tells when it goes on, and when it goes off.</summary>
    public void SelectReportReson(int resonId, bool isOn)
    {
        if (isOn && resonId != 0) m_reasonId = resonId;
    }

    public void SendReportPhotoMsg()
    {
        if (m_reasonId == 0) UILobby.Current?.ShowTips(Localization.HaveToChooseReportPhotoReason);
        else if (m_photoId != 0 && m_photoUrl != null && m_accusedRoleId != 0)
            Opening.Send(new HttpRequestReportPhoto { reasonId = m_reasonId, photoId = m_photoId, photoUrl = m_photoUrl, accusedRoleId = m_accusedRoleId }, _ =>
            {
                UILobby.Current?.ShowTips(Localization.TipsReportSuccessed);
                Owner.Get<UIPopup>()?.GoBack();
            });
    }
}
