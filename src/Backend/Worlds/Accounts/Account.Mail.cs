using Game;
using GameMessages;

namespace Backend;

sealed partial class Account
{
    const int c_MostMails = 50, c_MailDays = 30;

    public List<MailInfo> mails = [];
    public uint lastMail;

    /// <summary>Writes to this player. Items come with the letter and are theirs once they take them out.</summary>
    public void Write(string title, string content, params ItemInfo[] items)
    {
        int now = UtcTimeStamp.LocalNow();
        mails.AddNewest(new MailInfo
        {
            mailID = ++lastMail, title = title, sender = "糖果邮局", content = content, sendTime = now,
            expireTime = now + c_MailDays * UtcTimeStamp.DAYSECOND, mailType = items.Length > 0 ? MailType.Enclosure : MailType.Text,
            items = Array.ConvertAll(items, static item => new MailItemInfo { itemID = item.itemID, itemCount = item.itemCount }),
        }, c_MostMails);
    }
}
