/*
 * Lists, opens, claims and deletes the current player's letters, which are kept in Me.mails. A
 * letter with items goes from Unread to ReadUnclaimed when opened and to ReadClaimed when its gift
 * is granted; one without items goes to Read. The client sees statuses through Told, which shows
 * ReadUnclaimed as Unread, so stored and reported status can differ. Read and Change look letters
 * up with Find, which refuses unknown numbers.
 */
using Game;
using GameMessages;

namespace Backend;

/// <summary>The mailbox. All letters lie in the system's parcel; players write to each other in chats.</summary>
sealed class Mails : Service
{
    const int c_System = 0, c_Private = 1;

    public HttpResponseMailParcel List(HttpRequestMailParcel request)
    {
        int now = UtcTimeStamp.LocalNow();
        // Runs before the letters are copied into the answer, so the list holds what this leaves.
        Me.DropExpiredMails();
        return new()
        {
            systemParcel = new MailParcel { mails = [.. Me.mails.Select(Envelope)], all = true, maxID = Me.lastMail, lastTime = now, typeID = c_System },
            privateParcel = new MailParcel { all = true, lastTime = now, typeID = c_Private },
        };
    }

    public HttpResponseMailContent Read(HttpRequestMailContent request)
    {
        MailInfo mail = Find(request.mailID);
        // Only an Unread letter changes, so opening a claimed one again doesn't bring its gift
        // back. A letter with a gift is stored as ReadUnclaimed here, yet the answer still says
        // Unread.
        if (mail.status == MailStatus.Unread) mail.status = mail.items.Length > 0 ? MailStatus.ReadUnclaimed : MailStatus.Read;
        return new() { mailID = mail.mailID, typeID = mail.typeID, content = mail.content, status = Told(mail), url = mail.url };
    }

    public HttpResponseChangeMailStatus Change(HttpRequestChangeMailStatus request)
    {
        MailInfo mail = Find(request.mailID);
        HttpResponseChangeMailStatus answer = new();
        // A status other than the two handled here changes nothing and gets an empty answer.
        switch ((MailStatus)request.status)
        {
            case MailStatus.Deleted:
                Me.mails.Remove(mail);
                break;
            // Must stand before the plain ReadClaimed case: it catches a second claim and a letter
            // without items, so that only an untaken gift reaches Grant. The letter need not have
            // been opened first.
            case MailStatus.ReadClaimed when mail.status == MailStatus.ReadClaimed || mail.items.Length == 0:
                throw new Refusal(Problem.AlreadyClaimed);
            case MailStatus.ReadClaimed:
                // Set before Grant, so a repeated request meets the refusal above. The answer
                // lists what Grant returns, with its exchange fields, not the letter's own items.
                mail.status = MailStatus.ReadClaimed;
                answer.items = Array.ConvertAll(Me.Grant(mail.items), static item => new MailItemInfo
                {
                    itemID = item.itemID, itemCount = item.itemCount, exchangeItemID = item.exchangeItemID, exchangeItemCount = item.exchangeItemCount,
                });
                break;
        }
        return answer;
    }

    /// <summary>
    /// A letter that was deleted or dropped as expired is refused in the same way as one already
    /// claimed.
    /// </summary>
    MailInfo Find(uint id) => Me.mails.Find(mail => mail.mailID == id) ?? throw new Refusal(Problem.AlreadyClaimed);

    /// <summary>A letter calls for the player until its gift is taken.</summary>
    static MailStatus Told(MailInfo mail) => mail.status == MailStatus.ReadUnclaimed ? MailStatus.Unread : mail.status;

    /// <summary>The list tells what a mail is; what it says is fetched when it is opened.</summary>
    static MailInfo Envelope(MailInfo mail) => new()
    {
        mailID = mail.mailID, title = mail.title, sender = mail.sender, sendTime = mail.sendTime, expireTime = mail.expireTime,
        items = mail.items, status = Told(mail), mailType = mail.mailType,
    };

    public override void AddSampleData()
    {
        // The samples run from oldest to newest and cover each stored status that Read and Change
        // can leave, besides Unread.
        Old(28, MailStatus.Read, "排行榜来了", "谁是糖果乐园里最长的蛇？谁收到的鲜花最多？<br>打开大厅的菜单，去排行榜里看一看吧！");
        Old(12, MailStatus.ReadClaimed, "每周好礼", "这一周也辛苦了，带上礼物继续出发吧！", Luck.Item(Account.Gold, 800));
        Old(4, MailStatus.ReadUnclaimed, "维护结束，谢谢你的等待", "乐园已经打扫得干干净净。<br>让你久等了，请收下这份小小的心意。", Luck.Item(Account.Gold, 1200));
        Old(2, MailStatus.Unread, "公会周报", "亲爱的小蛇：<br>这周大家吃掉了三十万颗糖豆，真了不起！<br>下周的公会赛也要一起加油哦。");
        ItemInfo[] skin = Luck.ForGood(DropItemType.Skin, [LocalResources.SkinTable[5].Id]);
        Old(1, MailStatus.Unread, "赛季奖励", "亲爱的小蛇：<br>上个赛季你一路向前，越长越长！<br>这些礼物都是你应得的，新赛季也请多多关照。",
            [Luck.Item(Account.Diamonds, 80), Luck.Item(Account.Gold, 3000), Luck.Item(Account.CapsuleTicket, 2), .. skin]);

        void Old(int days, MailStatus status, string title, string content, params ItemInfo[] items)
        {
            Me.Write(title, content, items);
            // Relies on Write having put the new letter's number into Me.lastMail.
            MailInfo mail = Find(Me.lastMail);
            mail.status = status;
            // Both times move back by the same number of days, so the letter keeps its lifetime
            // but has less of it left: one with days = 4 has used up four days.
            mail.sendTime -= days * UtcTimeStamp.DAYSECOND;
            mail.expireTime -= days * UtcTimeStamp.DAYSECOND;
        }
    }
}
