/*
 * Fills one row of the mail list and reports back to the MailListUI that drew it. Initialize
 * stores the list and the mail, which OnClick needs, and a countdown calls the list's Expire once
 * the mail's time has run out.
 */
using GameMessages;

namespace Game;

/// <summary>A mail in the list.</summary>
public class MailEntry : Component
{
    const int c_LongestTitle = 8;

    public Text m_Title, m_RemainTime;
    public Image m_Icon;
    public Sprite m_UnclaimedIcon, m_ClaimedIcon, m_TextIcon;
    public SceneObject m_RedPoint, m_ActiveImage;

    /// <summary>The title's colour, and its colour while the mail is open.</summary>
    public Color m_Normal, m_Active;

    MailListUI m_List;
    MailInfo m_MailInfo;

    public void Initialize(MailListUI list, MailInfo mail, bool isOpen)
    {
        (m_List, m_MailInfo) = (list, mail);
        // MailListUI finds a row again by this name when it redraws and keeps its place, so it
        // must follow from the mail and not from the row's position.
        Owner.Name = $"{mail.mailID}{mail.typeID}";
        // Eight characters still fit whole; nine are cut to seven and "...". A null title stays
        // null.
        m_Title.Value = mail.title?.Length > c_LongestTitle ? mail.title[..(c_LongestTitle - 1)] + "..." : mail.title;
        m_Title.Color = isOpen ? m_Active : m_Normal;
        m_ActiveImage.SetActive(isOpen);
        m_RedPoint.SetActive(mail.status == MailStatus.Unread);
        if (mail.mailType != MailType.Enclosure) m_Icon.Sprite = m_TextIcon;
        else m_Icon.Sprite = mail.HasUnclaimedItems ? m_UnclaimedIcon : m_ClaimedIcon;
        m_RemainTime.CountTo(mail.expireTime, () => list.Expire(mail), LargestUnit);
    }

    public void OnClick() => m_List.Open(m_MailInfo);

    static string LargestUnit(int seconds) =>
        seconds < UITimeText.minute ? seconds + Localization.Second : UITimeText.GetFormatTimeShort(seconds, withAgo: false);
}
