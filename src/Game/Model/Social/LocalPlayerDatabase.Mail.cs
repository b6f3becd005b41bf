/*
 * Keeps the player's mail in two parcels, typeID 0 from the system and 1 from other players. A
 * refresh sends the highest id and last time of each parcel, and OnHttpMailParcel merges the
 * answer into what is held. Opening, claiming and deleting go to the server first and then change
 * the cached mail, which FindMail looks up by id and type. Listeners are told through events for
 * the list, an opened mail and a deleted one.
 */
using GameMessages;

namespace Game;

public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnMailOpened;

    /// <summary>With 1 when unread mail came, else 0.</summary>
    public static IntCallback? OnMailListChanged;

    /// <summary>With the mail's id and its parcel.</summary>
    public static ObjectCallback2<uint, int>? OnMailDeleted;

    /// <summary>
    /// Null until the first answer; later answers are merged into this same object.
    /// </summary>
    public static HttpResponseMailParcel? MailParcel;

    /// <summary>The system's, then those of other players.</summary>
    public static IEnumerable<MailInfo> AllMails => (MailParcel?.systemParcel?.mails ?? []).Concat(MailParcel?.privateParcel?.mails ?? []).OfType<MailInfo>();

    /// <summary>Fetches what came since the last time.</summary>
    public static void RefreshMailParcel(VoidCallback? onSuccess = null) => Ask(new HttpRequestMailParcel
    {
        sMaxID = MailParcel?.systemParcel?.maxID ?? 0,
        sLastTime = MailParcel?.systemParcel?.lastTime ?? 0,
        pMaxID = MailParcel?.privateParcel?.maxID ?? 0,
        pLastTime = MailParcel?.privateParcel?.lastTime ?? 0,
    }, OnHttpMailParcel, onSuccess);

    /// <summary>
    /// The first answer is taken whole. Later ones bring only what is new, so they are merged, and
    /// a parcel not held yet is created empty to receive them.
    /// </summary>
    static void OnHttpMailParcel(HttpResponseMailParcel answer)
    {
        // Looks at the answer and not at the held mails, so old unread mail does not count as new.
        bool hasNew = CheckNewMail(answer.systemParcel?.mails) || CheckNewMail(answer.privateParcel?.mails);
        if (MailParcel is { } held)
        {
            (held.systemParcel ??= new() { mails = [] }).Update(answer.systemParcel);
            (held.privateParcel ??= new() { mails = [], typeID = 1 }).Update(answer.privateParcel);
        }
        else MailParcel = answer;
        // Raised even without new mail, as the held parcels may have changed.
        OnMailListChanged.Raise(hasNew ? 1 : 0);
    }

    /// <summary>Whether some of these mails is unread and has not run out.</summary>
    public static bool CheckNewMail(MailInfo[]? mails) =>
        mails != null && Array.Exists(mails, static mail => mail?.status == MailStatus.Unread && mail.expireTime > UtcTimeStamp.Now);

    /// <summary>
    /// Mail below the unlock grade is not reported: at grade 4 with an unlock at 5 this is false. A
    /// missing player or missing Settings also gives false, since comparing with null does.
    /// </summary>
    public static bool CheckExistsUnreadMail() => MailParcel != null && PlayerInfo?.publicInfo?.grade >= Settings?.mailUnlockGrade
        && (CheckNewMail(MailParcel.systemParcel?.mails) || CheckNewMail(MailParcel.privateParcel?.mails));

    public static GameAsyncCallback? RequestMailContent(uint mailID, int typeID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestMailContent { mailID = mailID, typeID = typeID }, static answer =>
        {
            Debugger.Log("RequestMailContent");
            // The mail may have been dropped while the request ran; then there is nothing to fill
            // in and no event.
            if (FindMail(answer.mailID, answer.typeID, out _) is not { } mail) return;
            (mail.status, mail.content, mail.url) = (answer.status, answer.content, answer.url);
            OnMailOpened.Raise();
        }, onSuccess);

    /// <summary>Claims what a mail brought or deletes it.</summary>
    public static GameAsyncCallback? ChangeMailStatus(MailStatus status, uint mailID, int typeID,
        ObjectCallback<HttpResponseChangeMailStatus>? onResponse = null, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestChangeMailStatus { mailID = mailID, typeID = typeID, status = (int)status }, answer =>
        {
            // Only claiming and deleting change the cache; another status is sent but not copied.
            if (FindMail(mailID, typeID, out MailParcel? parcel) is { } mail)
            {
                if (status == MailStatus.ReadClaimed) mail.status = status;
                if (status == MailStatus.Deleted)
                {
                    // The parcel cannot be null here, because the mail was found in it. Removing
                    // comes before the event, so listeners no longer see the mail.
                    parcel!.Remove(mailID);
                    OnMailDeleted.Raise(mailID, typeID);
                }
            }
            // Runs even when the mail is no longer held, so the caller still gets the answer.
            onResponse?.Invoke(answer);
        }, onSuccess);

    /// <summary>Drops a mail whose time is up, without telling the servers.</summary>
    public static void ForgetMail(MailInfo mail)
    {
        // No event is raised for this, so the caller has to update its own view.
        Debugger.Log($"时间到,本地删除邮件 : {mail.mailID}");
        (mail.typeID == 0 ? MailParcel?.systemParcel : MailParcel?.privateParcel)?.Remove(mail.mailID);
    }

    /// <summary>
    /// The out type is a single parcel, while the field of the same name holds both.
    /// </summary>
    static MailInfo? FindMail(uint mailID, int typeID, out MailParcel? parcel)
    {
        // A type other than 0 or 1 has no parcel, so the search ends with null and a log entry.
        parcel = typeID switch { 0 => MailParcel?.systemParcel, 1 => MailParcel?.privateParcel, _ => null };
        MailInfo? mail = parcel?.Find(mailID);
        if (mail == null) Debugger.Log($"can't find the mail Id : {mailID}");
        return mail;
    }
}
