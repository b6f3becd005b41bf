using GameMessages;

namespace Game;

/// <summary>A list that folds out: the members of the player's team, and what each has brought.</summary>
public class InGameTeamInfoUI : GameNetBehaviour, IHudExample
{
    const int c_MostRows = 5;

    public InGameTeamInfoItem itemTemplate;
    public SceneObject m_Panel, m_Button;

    /// <summary>The button's arrow, which is mirrored while the list is open.</summary>
    public SceneObject m_BtnImg;

    List<InGameTeamInfoItem> items = [];

    string IHudExample.Match => "team";

    public void SwitchPanel()
    {
        m_Panel.SetActive(!m_Panel.ActiveSelf);
        m_BtnImg.Scale = new Vector3(m_Panel.ActiveSelf ? -1 : 1, 1, 1);
    }

    public override void OnTeamInfoSync(RpcTeamInfoSync msg)
    {
        if (msg.info == null || GameRuntimeMP.ResponseStartGame is not { teamMembers.Length: > 0 } match) return;
        if (GameRuntimeMP.WitnessMode && Array.TrueForAll(msg.info, static member => TeamOrderBadge.GetMember(member.roleID) == null)) TurnTo(match, msg.info);
        Array.Sort(msg.info, static (one, other) => OrderOf(one).CompareTo(OrderOf(other)));
        for (int i = 0; i < items.Count; i++)
        {
            items[i].Owner.SetActive(i < msg.info.Length);
            if (i < msg.info.Length) items[i].SetInfo(msg.info[i]);
        }
        m_Button.SetActive(msg.info.Length > 0);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        items = m_Panel.Fill(itemTemplate, c_MostRows);
        m_Panel.SetActive(false);
        m_Button.SetActive(false);
    }

    void IExample.ShowExample()
    {
        if (!m_Panel.ActiveSelf) SwitchPanel();
    }

    /// <summary>A spectator watches another team now; numbers and arrows follow its members too.</summary>
    static void TurnTo(HttpResponseStartGame match, InGameTeamInfo[] team)
    {
        match.teamMembers = [.. team.Select(static (member, place) =>
            new TeamMemInfo { roleID = member.roleID, name = InGameSceneMP.Inst?.GetNameInfo(member.roleID)?.name ?? "", orderID = place + 1 })];
        match.teamOrderID = team.Select(static member => InGameSceneMP.Inst?.GetNameInfo(member.roleID)?.teamOrderID ?? 0).FirstOrDefault(match.teamOrderID);
    }

    static int OrderOf(InGameTeamInfo member) => TeamOrderBadge.GetMember(member.roleID)?.orderID ?? int.MaxValue;
}
