using Game;
using GameMessages;

namespace Backend;

sealed partial class Account
{
    const int c_MostMails = 50, c_MailSeconds = 30 * UtcTimeStamp.DAYSECOND;

    public List<MailInfo> mails = [];
    public uint lastMail;

    /// <summary>
    /// Writes to this player. Items come with the letter and are theirs once they take them out. A full box makes room by its oldest letter that
    /// holds nothing more.
    /// </summary>
    public void Write(string title, string content, params ItemInfo[] items)
    {
        int now = UtcTimeStamp.LocalNow();
        if (mails.Count >= c_MostMails && mails.FindLast(static mail => !HasGift(mail)) is { } old)
            mails.Remove(old);
        mails.Insert(0, new MailInfo
        {
            mailID = ++lastMail, title = title, sender = "糖果邮局", content = content, sendTime = now,
            expireTime = now + c_MailSeconds, mailType = items.Length > 0 ? MailType.Enclosure : MailType.Text,
            items = Array.ConvertAll(items, static item => new MailItemInfo { itemID = item.itemID, itemCount = item.itemCount }),
        });
    }

    /// <summary>Sends what <paramref name="collect"/> grants; where that is nothing, no letter.</summary>
    void Send(string title, string content, Action collect)
    {
        ItemInfo[] items = Intercept(collect);
        if (items.Length > 0) Write(title, content, items);
    }

    /// <summary>A letter whose gift nobody has taken gets as much time again.</summary>
    public void DropExpiredMails()
    {
        int now = UtcTimeStamp.LocalNow();
        foreach (MailInfo mail in mails.Where(mail => mail.expireTime <= now && HasGift(mail))) mail.expireTime = now + c_MailSeconds;
        mails.RemoveAll(mail => mail.expireTime <= now);
    }

    static bool HasGift(MailInfo mail) => mail.items.Length > 0 && mail.status != MailStatus.ReadClaimed;
}
