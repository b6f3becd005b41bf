using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>All mails, those that want the player first. They keep their places while they are read.</summary>
public class MailListUI : UIEventListener
{
    public MailEntry m_EntryTemplate;
    public UIScrollRect m_ScrollRect;
    public MailContentUI m_MailContent;
    public SceneObject m_Empty;

    /// <summary>How far each was when it was first listed. What is read or taken since then keeps its place until the page is opened again.</summary>
    readonly Dictionary<(uint, int), MailStatus> m_ListedAs = [];

    List<MailInfo> m_Mails = [];
    MailInfo? m_Open;

    public IReadOnlyList<MailInfo> Mails => m_Mails;

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnMailListChanged, _ => UpdateContent());
        Opening.Listen(ref OnMailOpened, Draw);
        Opening.Listen(ref OnMailDeleted, DeleteMail);
        m_Open = null;
        m_ListedAs.Clear();
        m_ScrollRect.JumpToStart();
        UpdateContent();
    }

    public void UpdateContent() => InitializeItems(AllMails);

    public void InitializeItems(IEnumerable<MailInfo> mails)
    {
        m_Mails = [.. mails.OrderBy(ListedAs).ThenByDescending(static mail => mail.mailType)
            .ThenBy(static mail => mail.expireTime).ThenByDescending(static mail => mail.sendTime)];
        m_ScrollRect.KeepPlace<MailEntry>(static entry => entry.Owner.Name,
            () => Open(m_Mails.Find(mail => mail.Key == m_Open?.Key)));
    }

    /// <summary>Null opens none.</summary>
    public void Open(MailInfo? mail)
    {
        m_Open = mail;
        if (mail != null && (string.IsNullOrEmpty(mail.content) || mail.status == MailStatus.Unread)) RequestMailContent(mail.mailID, mail.typeID);
        Draw();
    }

    /// <summary>The letter's time is up; the servers are not told.</summary>
    public void Expire(MailInfo mail)
    {
        ForgetMail(mail);
        m_Mails.Remove(mail);
        if (mail == m_Open) m_Open = null;
        Draw();
    }

    MailStatus ListedAs(MailInfo mail)
    {
        m_ListedAs.TryAdd(mail.Key, mail.status);
        return m_ListedAs[mail.Key];
    }

    /// <summary>The one below is opened in its place, or the one above the last.</summary>
    void DeleteMail(uint mailID, int typeID)
    {
        int index = m_Mails.FindIndex(mail => mail.Key == (mailID, typeID));
        if (index < 0) return;
        m_Mails.RemoveAt(index);
        Open(m_Mails.ElementAtOrDefault(index) ?? m_Mails.LastOrDefault());
    }

    void Draw()
    {
        m_ScrollRect.Content!.Fill(m_EntryTemplate, m_Mails, (entry, mail) => entry.Initialize(this, mail, mail == m_Open));
        m_Empty.SetActive(m_Mails.Count == 0);
        if (m_Open != null) m_MailContent.OpenMailContentView(m_Open, Draw);
        else m_MailContent.OpenEmptyView(m_Mails.Count > 0);
    }
}
