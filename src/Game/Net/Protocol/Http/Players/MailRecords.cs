/*
 * Defines the mail messages and the client's mailbox, MailParcel. HttpRequestMailParcel brings two
 * parcels, and Update merges such a parcel into the one kept by the client. Contents are fetched
 * one mail at a time with HttpRequestMailContent, which is why Update carries known contents over
 * into a fresh list.
 */
using LightNet;

namespace GameMessages;

[MessageID(30120)]
public class HttpRequestMailParcel : HttpRequestCommon<HttpResponseMailParcel>
{
    public uint sMaxID, pMaxID;
    public int sLastTime, pLastTime;
}

public class HttpResponseMailParcel : HttpResponseBase
{
    public MailParcel systemParcel, privateParcel;
}

[MessageID(30121)]
public class HttpRequestMailContent : HttpRequestCommon<HttpResponseMailContent>
{
    public uint mailID;
    public int typeID;
}

public class HttpResponseMailContent : HttpResponseBase
{
    public uint mailID;
    public int typeID;
    public string content;
    public MailStatus status;
    public string url;
}

[MessageID(30122)]
public class HttpRequestChangeMailStatus : HttpRequestCommon<HttpResponseChangeMailStatus>
{
    public uint mailID;
    public int typeID, status;
}

public class HttpResponseChangeMailStatus : HttpResponseBase
{
    public MailItemInfo[] items;
}

public class MailInfo
{
    public uint mailID;
    public int typeID;
    public string title, sender;
    public int sendTime, expireTime;
    public string content;
    public MailItemInfo[] items;
    public MailStatus status;
    public MailType mailType;
    public string url;

    /// <summary>Tells it from all others, also after the servers have sent it anew.</summary>
    internal (uint, int) Key => (mailID, typeID);

    /// <summary>
    /// The pattern groups as "status is (Unread or ReadUnclaimed)", so the mail type is required
    /// for both states.
    /// </summary>
    internal bool HasUnclaimedItems => mailType == MailType.Enclosure && status is MailStatus.Unread or MailStatus.ReadUnclaimed;
}

public class MailItemInfo : ItemInfo;

public class MailParcel
{
    public MailInfo[] mails;
    public bool all;
    public uint maxID;
    public int lastTime, typeID;

    /// <summary>Takes over what the server sent: the whole box, or only mails to add.</summary>
    public void Update(MailParcel? newParcel)
    {
        // Null leaves the mailbox and its marks untouched.
        if (newParcel == null) return;
        (lastTime, maxID, typeID) = (newParcel.lastTime, newParcel.maxID, newParcel.typeID);
        // The marks above are already taken over for both cases. The flag itself is not copied
        // into this parcel.
        if (!newParcel.all)
        {
            AddRange(newParcel.mails);
            return;
        }
        // A list brings no contents. What was opened before may be read just now.
        foreach (MailInfo? mail in newParcel.mails ?? [])
            if (mail != null && string.IsNullOrEmpty(mail.content) && Find(mail.mailID) is { } known) (mail.content, mail.url) = (known.content, known.url);
        // Must come after the loop, since Find searches the old array. The array is shared with
        // newParcel from here on, and a null list empties the box.
        mails = newParcel.mails!;
    }

    public void AddRange(MailInfo[]? news)
    {
        // Builds a new array with the old mails first and does not compare IDs.
        if (news != null) mails = [.. mails ?? [], .. news];
    }

    /// <summary>
    /// Null entries are skipped, and the first match wins. Only mailID is compared, not typeID as
    /// in Key.
    /// </summary>
    public MailInfo? Find(uint mailID) => mails == null ? null : Array.Find(mails, mail => mail?.mailID == mailID);

    public bool Remove(uint mailID)
    {
        if (Find(mailID) is not { } found) return false;
        // Compares references, so just the found object goes. A new array is assigned, which
        // leaves loops over the old one undisturbed.
        mails = [.. mails.Where(mail => mail != found)];
        return true;
    }
}
