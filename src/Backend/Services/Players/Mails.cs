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
        Me.mails.RemoveAll(mail => mail.expireTime <= now);
        return new()
        {
            systemParcel = new MailParcel { mails = [.. Me.mails], all = true, maxID = Me.lastMail, lastTime = now, typeID = c_System },
            privateParcel = new MailParcel { all = true, lastTime = now, typeID = c_Private },
        };
    }

    public HttpResponseMailContent Read(HttpRequestMailContent request)
    {
        MailInfo mail = Find(request.mailID);
        if (mail.status == MailStatus.Unread) mail.status = mail.items.Length > 0 ? MailStatus.ReadUnclaimed : MailStatus.Read;
        return new() { mailID = mail.mailID, typeID = mail.typeID, content = mail.content, status = mail.status, url = mail.url };
    }

    public HttpResponseChangeMailStatus Change(HttpRequestChangeMailStatus request)
    {
        MailInfo mail = Find(request.mailID);
        HttpResponseChangeMailStatus answer = new();
        switch ((MailStatus)request.status)
        {
            case MailStatus.Deleted:
                Me.mails.Remove(mail);
                break;
            case MailStatus.ReadClaimed when mail.status == MailStatus.ReadClaimed:
                throw new Refusal(Problem.AlreadyClaimed);
            case MailStatus.ReadClaimed:
                mail.status = MailStatus.ReadClaimed;
                answer.items = Array.ConvertAll(Me.Grant(mail.items), static item => new MailItemInfo
                {
                    itemID = item.itemID, itemCount = item.itemCount, exchangeItemID = item.exchangeItemID, exchangeItemCount = item.exchangeItemCount,
                });
                break;
        }
        return answer;
    }

    MailInfo Find(uint id) => Me.mails.Find(mail => mail.mailID == id) ?? throw new Refusal(Problem.AlreadyClaimed);
}
