using System.Globalization;
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>The open mail with what it brings, or the postman while none is open.</summary>
public class MailContentUI : UIEventListener
{
    public SceneObject m_Full, m_Empty, m_ItemsGroup, m_ItemsGroupContent, m_Collected, m_Letters;
    public Text m_Title, m_MailContent, m_Sender, m_SendTime, m_GreenDialog;
    public UIScrollRect m_ContentFrame;
    public DropItemUI m_StaticItemPre;
    public Button m_CollectButton, m_URLButton;

    MailInfo m_MailInfo;
    VoidCallback? m_RefreshFun;

    public void OpenEmptyView(bool hasMails)
    {
        m_Full.SetActive(false);
        m_Empty.SetActive(true);
        m_Letters.SetActive(hasMails);
        m_GreenDialog.Value = hasMails ? Localization.MailSelectDialog : Localization.MailEmptyDialog;
    }

    /// <summary><paramref name="refreshFun"/> is called when the mail's items were collected.</summary>
    public void OpenMailContentView(MailInfo mail, VoidCallback refreshFun)
    {
        if (mail.Key != m_MailInfo?.Key) m_ContentFrame.JumpToStart();
        (m_MailInfo, m_RefreshFun) = (mail, refreshFun);
        m_Empty.SetActive(false);
        m_Full.SetActive(true);

        m_Title.Value = mail.title;
        m_Sender.Value = mail.sender;
        m_SendTime.Value = UtcTimeStamp.GetDate(mail.sendTime).ToString("yyyy/MM/dd", CultureInfo.InvariantCulture);
        // Tags in what other players write are not followed.
        m_MailContent.Rich = mail.typeID == 0;
        m_MailContent.Value = mail.content?.Replace("<br>", "\n");
        m_URLButton.Owner.SetActive(!string.IsNullOrEmpty(mail.url));

        bool hasItems = mail.mailType == MailType.Enclosure;
        m_ItemsGroup.SetActive(hasItems);
        m_ItemsGroupContent.Fill(m_StaticItemPre, mail.items);
        m_Collected.SetActive(!mail.HasUnclaimedItems);
        m_CollectButton.Owner.SetActive(hasItems);
        m_CollectButton.Interactable = mail.HasUnclaimedItems;
        m_CollectButton.Label?.Value = mail.HasUnclaimedItems ? Localization.GetAward : Localization.MailClaimedStatus;
    }

    public void OnCollectButtonClick() => Collect(m_MailInfo, null, m_RefreshFun);

    public void OnDeleteButtonClick()
    {
        MailInfo mail = m_MailInfo;
        // A second press would be refused with an error, or meet the next mail.
        if (!mail.HasUnclaimedItems) Opening.Once(() => Delete(mail));
        else UILobby.Ask(Localization.TipsMailCollect, () => Collect(mail, () => Delete(mail), null));
    }

    public void OnURLButtonClick() => PlatformUtility.OpenURL(m_MailInfo.url);

    /// <param name="mail">With its items.</param>
    /// <param name="then">Follows also for who has left meanwhile.</param>
    /// <param name="redraw">Only matters here.</param>
    void Collect(MailInfo mail, VoidCallback? then, VoidCallback? redraw) =>
        Opening.Claim(give => ChangeMailStatus(MailStatus.ReadClaimed, mail.mailID, mail.typeID, answer => give(answer.items), then), redraw);

    static void Delete(MailInfo mail) => ChangeMailStatus(MailStatus.Deleted, mail.mailID, mail.typeID);
}
