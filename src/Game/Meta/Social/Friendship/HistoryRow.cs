/*
 * Draws one action of a shared history from the arguments that HistoryList.Rows packs: who did it,
 * when, what, and what it added. The two subclasses only choose the table in which the action's ID
 * is looked up.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>Binds one thing that one of two players did for the other.</summary>
public abstract class HistoryRow
{
    public HeadItem m_Head;
    public Text m_ActionTime, m_DescText, m_FriendshipUpValue;

    public void Bind(CommonDataCollection args)
    {
        FriendshipAction action = args.Get<FriendshipAction>("Action");
        // Whoever is not the own player is taken to be the other one of the pair, whose info came
        // with the row.
        bool own = LocalDataCenter.IsMyRoleID((uint)action.playerID);
        PlayerPublicInfo? actor = own ? LocalPlayerDatabase.PlayerInfo?.publicInfo : args.Get<PlayerPublicInfo>("PublicInfo");
        m_Head.SetInfo(own ? LocalDataCenter.MyRoleID : args.Get<uint>("RoleID"), actor);
        m_ActionTime.Value = UITimeText.FormatDate(action.timeStamp, true);
        // An ID that the table lacks gives an empty description.
        m_DescText.Value = StringUtility.Format(Words(action.id) ?? "", "", action.count);
        // A value of 0 or less shows no gain.
        m_FriendshipUpValue.Value = action.value < 1 ? "" : StringUtility.Format(Localization.FriendshipUp, action.value);
    }

    /// <summary>{0} is who did it, whom the head names here already; {1} how often.</summary>
    protected abstract string? Words(int id);
}

public class FriendshipList_ItemTemplate : HistoryRow
{
    protected override string? Words(int id) => LocalResources.FriendshipActionInfoTable.Find(id)?.Desc;
}

public class InteractiveList_ItemTemplate : HistoryRow
{
    protected override string? Words(int id) => LocalResources.InteractiveActionsTable.Find(id)?.Desc;
}
