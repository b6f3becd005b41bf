/*
 * Keeps the buttons for one player in step with the lists of LocalPlayerDatabase. SetFollowInfo
 * sets the player and draws at once; while the item is shown, OnFollowListChanged schedules
 * further draws. Follow, subscribe and couple are sent right after Refuses lets them through,
 * while ending them, and pinning either way, goes through the question in Ask. Success comes back
 * through Changed or OnPinChanged, which raise the events for the owner and show a tip; the
 * buttons themselves are only redrawn by UpdateFollowStatus.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>Shows what the player is to another one, and changes it: follow, subscribe, couple and pin. A template may leave out any part.</summary>
public class FollowStateItem : Component
{
    const int c_FriendList = 1, c_FollowList = 2;

    /// <summary>What a button offers.</summary>
    public enum Offer { Begin, End }

    public UIState<Offer>? m_FollowState, m_SubscribeState, m_CPState, m_TopState;

    /// <summary>Shown in place of the follow button for a friend.</summary>
    public SceneObject? m_MutualStatus;
    public bool m_ShowOnSelfOrNPC;

    /// <summary>The list in which it pins.</summary>
    public FollowType m_FollowType = FollowType.FOLLOW;

    [NonSerialized] public VoidCallback? OnFollowStateChanged, OnTopStateChanged;
    [NonSerialized] public uint m_ID;
    [NonSerialized] public string m_FollowName = "";
    [NonSerialized] public bool m_IsNpc;

    /// <summary>An item that went by itself comes back for the next player; one that its owner hid doesn't.</summary>
    bool m_HidItself;

    /// <summary>
    /// Every type but FRIENDS pins in the follow list.
    /// </summary>
    int ListType => m_FollowType == FollowType.FRIENDS ? c_FriendList : c_FollowList;

    public void SetFollowInfo(uint id, string name, bool npc)
    {
        (m_ID, m_FollowName, m_IsNpc) = (id, name, npc);
        UpdateFollowStatus();
    }

    public void OnFollowClicked()
    {
        if (Refuses(Localization.TipsCannotFollowSelf, Localization.TipsCannotFollowOther)) return;
        ReportClickEvent($"{(int)ClickEventParam.HOMELAND_FOLLOW_CLICK}");
        Follow(m_ID, Changed(Localization.TipsFollowSuccess));
    }

    /// <summary>
    /// Whether the player is pinned is read at the click, before the request can change it, so that
    /// success can also raise OnTopStateChanged.
    /// </summary>
    public void OnCancelFollowClicked() => Ask(IsCP(m_ID) ? Localization.MsgBoxCancelFollowCP : Localization.MsgBoxCancelFollow, CancelFollow,
        Changed(Localization.TipsFollowCancel, wasPinned: IsFollowTop(m_ID) || IsFriendTop(m_ID)));

    public void OnSubscribeClicked()
    {
        if (!Refuses(Localization.TipsCannotSubscribeSelf, Localization.TipsCannotSubscribeOther)) Subscribe(m_ID, Changed(Localization.TipsSubscribSuccess));
    }

    public void OnCancelSubscribeClicked() => Ask(Localization.MsgBoxCancelSubscribe, CancelSubscribe, Changed(Localization.TipsSubscribeCancel));

    public void OnCPClicked()
    {
        if (!Refuses(Localization.TipsCannotCPSelf, Localization.TipsCannotCPOther)) CP(m_ID, Changed(Localization.TipsCPSuccess));
    }

    public void OnCancelCPClicked() => Ask(Localization.MsgBoxCancelCP, CancelCP, Changed(Localization.OperationSuccess));
    /// <summary>
    /// Ask hands over only the player and the callback, so the lambda adds the list.
    /// </summary>
    public void OnTopClicked() => Ask(Localization.MsgBoxTop, (id, done) => Top(id, ListType, done), OnPinChanged);
    public void OnCancelTopClicked() => Ask(Localization.MsgBoxCancelTop, (id, done) => CancelTop(id, ListType, done), OnPinChanged);

    public void InvokeChanged() => OnFollowStateChanged.Raise();
    public void TryRefresh() => this.DrawSoon(UpdateFollowStatus);

    protected override void OnEnabled()
    {
        this.WhileShown().Listen(ref OnFollowListChanged, TryRefresh);
        // Until a player is set, a draw would hide the item unless m_ShowOnSelfOrNPC is on.
        if (m_ID != 0) TryRefresh();
    }

    void UpdateFollowStatus()
    {
        bool other = m_ID != 0 && !m_IsNpc && !LocalDataCenter.IsMyRoleID(m_ID);
        // The flags build on each other: a partner must be followed, and a friend counts as mutual
        // only if the template has m_MutualStatus. Without that object a friend keeps the ordinary
        // follow button.
        bool followed = other && IsInFollowList(m_ID), partner = followed && IsCP(m_ID), mutual = other && m_MutualStatus != null && IsInFriendList(m_ID);
        m_MutualStatus?.SetActive(mutual);
        Show(m_FollowState, !mutual, followed);
        Show(m_SubscribeState, followed && !partner, IsInSubscribeList(m_ID));
        Show(m_CPState, followed && (partner || IsCP(0)), partner);
        m_TopState?.State = OfferFor(ListType == c_FriendList ? IsFriendTop(m_ID) : IsFollowTop(m_ID));

        // A followed player who is no mutual friend leaves an item without m_FollowState nothing
        // to offer, so it goes. For the own player, an NPC or ID 0 the flag alone decides.
        bool hides = other ? followed && !mutual && m_FollowState == null : !m_ShowOnSelfOrNPC;
        // Active is touched only when the item hides now or hid itself in the last draw; otherwise
        // it would undo what its owner set.
        if (hides || m_HidItself) Owner.SetActive(!hides);
        m_HidItself = hides;
    }

    static Offer OfferFor(bool on) => on ? Offer.End : Offer.Begin;

    static void Show(UIState<Offer>? toggle, bool shown, bool on)
    {
        toggle?.m_Widget.Owner.SetActive(shown);
        toggle?.State = OfferFor(on);
    }

    /// <summary>
    /// True tells the caller to stop; the tip is already shown by then. The own player is tested
    /// before the NPC flag.
    /// </summary>
    bool Refuses(string toSelf, string toNpc)
    {
        string? reason = LocalDataCenter.IsMyRoleID(m_ID) ? toSelf : m_IsNpc ? toNpc : null;
        UILobby.Current?.ShowTips(reason);
        return reason != null;
    }

    /// <summary>The player is fixed now: a row of a list may show another one by the time of the answer.</summary>
    void Ask(string question, Func<uint, VoidCallback, object?> request, VoidCallback onSuccess)
    {
        uint id = m_ID;
        UILobby.Current?.ShowMessageBoxYesNo(Named(question), Localization.MsgBoxConfirm, Localization.MsgBoxConsidering, Localization.MsgBoxTitle,
            () => request(id, onSuccess), null, true);
    }

    VoidCallback Changed(string tip, bool wasPinned = false)
    {
        // The name is put in when the callback is made, not when the answer comes, so the tip
        // still names the right player after the row has passed to another.
        string words = Named(tip);
        return () =>
        {
            InvokeChanged();
            if (wasPinned) OnTopStateChanged.Raise();
            UILobby.Current?.ShowTips(words);
        };
    }

    /// <summary>
    /// Unlike Changed, it names nobody and asks for the follow list anew, after the listeners were
    /// told.
    /// </summary>
    void OnPinChanged()
    {
        OnTopStateChanged.Raise();
        UILobby.Current?.ShowTips(Localization.OperationSuccess);
        RefreshFollowList();
    }

    string Named(string text) => StringUtility.Format(text, StringUtility.AsText(m_FollowName));
}
