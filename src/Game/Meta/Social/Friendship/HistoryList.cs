/*
 * Fills a friendship popup from the arguments that About packs. Bind keeps the player, starts the
 * list through the Load of the subclass, then draws both heads, the heart and the way to the next
 * level. The subclasses differ in the request they send; their answers go through Rows, which
 * packs each action with the player for a HistoryRow to unpack. The keys in About, Bind, Rows and
 * HistoryRow must therefore stay the same.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>Binds a popup with the friendship to one player and what the two did, the latest first.</summary>
public abstract class HistoryList
{
    /// <summary>Only friends have a way to the next level.</summary>
    public enum Progress { Growing, Strangers }

    public UIDataScrollView m_DataScrollView;
    public FriendshipIconItem m_FriendshipIconItem;
    public HeadItem m_Own, m_Other;
    public UIState<Progress> m_ProgressState;
    public Text m_FriendshipTitle, m_FriendshipNextLevel, m_ProText;
    public Slider m_Slider;

    PlayerPublicInfo m_PlayerInfo = new();

    protected uint RoleID { get; private set; }

    /// <summary>The arguments to open such a popup with.</summary>
    public static CommonDataCollection About(uint roleID, PlayerPublicInfo info) => CommonDataCollection.Of("PlayerPublicInfo", info).With("RoleID", roleID);

    public void Bind(CommonDataCollection args)
    {
        (m_PlayerInfo, RoleID) = (args.Get<PlayerPublicInfo>("PlayerPublicInfo"), args.Get<uint>("RoleID"));
        // Must follow the assignment above: the requests read RoleID, and the rows take
        // m_PlayerInfo along.
        Load();
        m_Own.SetInfo(LocalDataCenter.MyHeadInfo);
        m_Other.SetInfo(RoleID, m_PlayerInfo);
        FriendshipLevel level = FriendshipLevel.Of(m_PlayerInfo);
        // The heart can't be clicked here, since its click leads to a history like this one.
        m_FriendshipIconItem.SetInfo(level.Value, RoleID, false, false);
        m_FriendshipTitle.Value = StringUtility.Format(Localization.FriendshipWithStr, m_PlayerInfo.name);
        m_ProgressState.State = LocalPlayerDatabase.IsInFriendList(RoleID) ? Progress.Growing : Progress.Strangers;
        // At the top level Missing is negative and must not get into the text. Below it, a value
        // of 130 in a level that starts at 100, with 70 missing, puts the slider at 0.3 and
        // "30/100" in the text.
        m_FriendshipNextLevel.Value = level.IsTop ? Localization.FriendshipMaxLevel : StringUtility.Format(Localization.FriendshipNextLevelText, level.Missing);
        (m_Slider.Value, m_ProText.Value) = (level.Share, level.Progress);
    }

    protected abstract void Load();

    /// <summary>
    /// Each row carries the other player's info, so it can draw that head without a request of its
    /// own.
    /// </summary>
    protected CommonDataCollection.ArrayWrapper Rows(FriendshipAction[]? actions) =>
        CommonDataCollection.Rows(actions, action => CommonDataCollection.Of("Action", action).With("PublicInfo", m_PlayerInfo).With("RoleID", RoleID));
}

/// <summary>What made the friendship grow.</summary>
public class FriendshipList_FriendList : HistoryList
{
    /// <summary>
    /// The scroll view supplies start and end, so the list is fetched in ranges.
    /// </summary>
    protected override void Load() =>
        m_DataScrollView.Load((start, end) => new HttpRequestFriendshipChangeList { targetID = RoleID, start = start, end = end }, answer =>
            Rows(answer.actions));
}

/// <summary>Everything that happened between the two.</summary>
public class InteractiveListUI_ItemTemplate : HistoryList
{
    protected override void Load() =>
        m_DataScrollView.Load((start, end) => new HttpRequestInteractiveList { targetID = RoleID, start = start, end = end }, answer => Rows(answer.actions));
}

/// <summary>Gives a history a player where it is seen alone.</summary>
public class HistoryExample : UIEventListener, IExample
{
    void IExample.ShowExample() => Show(FollowType.FRIENDS);

    IEnumerable<ExampleState> IExample.States => [new("stranger", () => Show(FollowType.FOLLOWNOTFRIEND))];

    /// <summary>
    /// The arguments are set only when the answer brings somebody; with nobody in that list the
    /// binder is left as it was.
    /// </summary>
    void Show(FollowType among) =>
        ExampleFriend.Fetch(Opening, other => Owner.Get<UIDataBinder>()?.Args = HistoryList.About(other.roleID, other.publicInfos), among);
}
