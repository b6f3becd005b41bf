/*
 * Sends the requests of a player's personal space through Ask, giving it a handler for the answer
 * along with the caller's callbacks. Gift news, gift history, owned gifts and gift value go into
 * static fields that a later answer overwrites, while visitors are gathered page by page into one
 * list. Notes aren't kept here: their answers go straight to the delegate the caller passes in. A
 * screen therefore asks first and reads the fields once its callback has run.
 */
using GameMessages;

namespace Game;

// The personal space: gifts, visitors and notes.
public static partial class LocalPlayerDatabase
{
    public static VoidCallback? OnMyOwnedGiftsChanged;
    public static VoidCallback? OnGiftAwardPageItemChanged;
    public static ObjectCallback<HttpResponseBeInvitedStatus>? OnBeInvitedStatusChanged;
    public static ObjectCallback<GiftBroadcastInfo>? OnSendGiftSuccess;
    public static ObjectCallback<bool>? OnGiftEffPanelChange;

    /// <summary>
    /// One page for one role: the next answer replaces it whole, whichever role or range it was
    /// asked for.
    /// </summary>
    public static HttpResponseGiftNews? MySpaceGiftNews;
    public static HttpResponseMyOwnedGifts? MyOwnedGifts;

    /// <summary>About the player last asked for, whoever that is.</summary>
    public static HttpResponseGiftValue? MyGiftValueInfo;
    public static HttpResponseMyGiftHistoryList? GiftHisList;
    /// <summary>
    /// Null until a first page has been handled; after that the same list is cleared and refilled,
    /// so whoever holds it sees it change.
    /// </summary>
    public static List<MyVisitorListInfo>? MyVisitorList;

    public static GameAsyncCallback? RefreshSpaceGiftNewsLists(int start, int end, uint requestRoleID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestGiftNews { requestRoleID = requestRoleID, start = start, end = end }, static answer => MySpaceGiftNews = answer, onSuccess);

    /// <summary>
    /// Nothing is merged: a caller that shows several pages has to take each out of GiftHisList
    /// before it asks for the next.
    /// </summary>
    public static GameAsyncCallback? RefreshGiftHistoryList(int start, int end, uint roleID, int giftID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestMyGiftHistoryList { requestRoleID = roleID, giftID = giftID, start = start, end = end },
            static answer => GiftHisList = answer, onSuccess);

    /// <summary>Adds a page of visitors; the one that begins with 0 begins the list anew.</summary>
    public static GameAsyncCallback? RefreshMyVisitorList(int start, int end, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestMyVisitorList { start = start, end = end }, answer =>
        {
            MyVisitorList ??= [];
            if (start == 0) MyVisitorList.Clear();
            // An answer without visitors counts as an empty page. Pages are appended in the order
            // of their answers: start 0 and then start 20 leaves both in a row, and start 0 again
            // drops both before it adds its own.
            MyVisitorList.AddRange(answer.visitors ?? []);
        }, onSuccess);

    public static GameAsyncCallback? RefreshMyOwnedGifts(VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestMyOwnedGifts(), static answer =>
        {
            MyOwnedGifts = answer;
            // Raised after the field is set, so that listeners read the new gifts.
            OnMyOwnedGiftsChanged.Raise();
            Debugger.Log("RefreshMyOwnedGifts");
        }, onSuccess, onFailure);

    public static GameAsyncCallback? RefreshMyGiftValueInfo(uint roleID, int type, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestGiftValue { requestRoleID = roleID, type = type }, answer =>
        {
            MyGiftValueInfo = answer;
            // Another player's answer also lands in MyGiftValueInfo, but it must not overwrite the
            // player's own score.
            if (LocalDataCenter.IsMyRoleID(roleID)) MyGiftScore = answer.myGiftScore;
            Debugger.Log("RefreshMyGiftsInfo");
        }, onSuccess);

    public static GameAsyncCallback? RefreshNoteBoard(uint masterID, Action<HttpResponseNoteBoard>? OnNoteBoard, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestNoteBoard { masterID = masterID }, answer => OnNoteBoard?.Invoke(answer), onSuccess);

    public static GameAsyncCallback? RequestMoreNotes(uint masterID, int msgNum, int lastMsgID, Action<HttpResponseMoreNotes>? OnMoreNotes,
        VoidCallback? onSuccess = null, VoidCallback? onFailure = null)
    {
        Debugger.Log($"HttpRequestMoreNotes masterID:{masterID} msgNum:{msgNum} lastMsgID:{lastMsgID}");
        return Ask(new HttpRequestMoreNotes { masterID = masterID, msgNum = msgNum, lastMsgID = lastMsgID },
            answer => OnMoreNotes?.Invoke(answer), onSuccess, onFailure);
    }

    public static GameAsyncCallback? WriteNote(uint masterID, int refMsgID, uint refRoleID, string content, Action<HttpResponseWriteNote>? OnMoreNote,
        VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestWriteNote { masterID = masterID, refMsgID = refMsgID, refRoleID = refRoleID, content = content },
            answer => OnMoreNote?.Invoke(answer), onSuccess, onFailure);

    /// <summary>
    /// No handler is given, so nothing local changes; a caller that shows notes updates its own
    /// copy in onSuccess.
    /// </summary>
    public static GameAsyncCallback? DeleteNote(uint masterID, int msgID, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestDeleteNote { masterID = masterID, msgID = msgID }, null, onSuccess);

    /// <summary>
    /// The mark travels as the enum's number, so renumbering MessageMarkType would change what the
    /// server is told.
    /// </summary>
    public static GameAsyncCallback? MarkNote(uint masterID, int msgID, MessageMarkType type, VoidCallback? onSuccess = null) =>
        Ask(new HttpRequestMarkNote { masterID = masterID, msgID = msgID, type = (int)type }, null, onSuccess);

    public static GameAsyncCallback? RequestReplyNotes(int lastMsgID, int msgNum, Action<HttpResponseReplyNotes>? OnReplyNotes,
        VoidCallback? onSuccess = null, VoidCallback? onFailure = null) =>
        Ask(new HttpRequestReplyNotes { lastMsgID = lastMsgID, msgNum = msgNum }, answer => OnReplyNotes?.Invoke(answer), onSuccess, onFailure);
}
