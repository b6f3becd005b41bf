/*
 * Draws a followed player or friend and lets one row at a time unfold its buttons.
 * SocialUI_FollowItemTemplate hands over the entry, the list that owns the row and the type of
 * that list. Which row is unfolded is kept in the list as a player's ID, not in the row, so a row
 * that is bound again finds its state there.
 */
using GameMessages;
using LightUI;

namespace Game;

/// <summary>A row of the players whom the player follows, or of the friends. What can be done with them unfolds over it.</summary>
public class FollowItem : PlayerRow
{
    const float c_WidestLabel = 200;

    public ActionStatusUI m_ActionStates;
    public PlayerSpaceButton m_GiftButton;
    public Text m_LabelTxt;
    public SceneObject m_TopMark;

    /// <summary>The buttons, and what they take the place of.</summary>
    public SceneObject m_Tips, m_Facts;

    FollowData m_Entry = new();
    SocialViewUI m_List;

    public void SetInfo(FollowData entry, SocialViewUI socialViewUI, FollowType followType)
    {
        (m_Entry, m_List) = (entry, socialViewUI);
        (m_FollowStatus.m_FollowType, m_FollowStatus.OnTopStateChanged) = (followType, socialViewUI.ClearItems);
        // Show sets m_ID, which Unfold compares, and draws the follow button, which needs its list
        // type by then.
        Show(entry.roleID, entry.publicInfos);
        Unfold();
    }

    public void ShowTips()
    {
        // A second tap folds the row again. Every row is then asked to compare itself, which
        // closes the one open before.
        m_List.m_Unfolded = m_Tips.ActiveSelf ? 0 : m_ID;
        foreach (FollowItem row in m_List.Owner.GetAllBelow<FollowItem>()) row.Unfold();
    }

    /// <summary>
    /// Once confirmed, the row folds and the event makes the open lists renew themselves, which
    /// brings the new label in.
    /// </summary>
    public void SetLabel() => ConfirmCtrl.Inst.ShowConfirmUI(ConfirmType.SetingLabel, m_ID, () =>
    {
        m_List.m_Unfolded = 0;
        LocalPlayerDatabase.OnRefFollowList.Raise();
    }, null);

    protected override void RefreshUI()
    {
        base.RefreshUI();
        m_GiftButton.SetPlayerID(m_ID, -1, null);
        m_LabelTxt.Owner.SetActive(!string.IsNullOrEmpty(m_Entry.labels));
        m_LabelTxt.Value = $"({m_Entry.labels})";
        // A long name makes room for it.
        m_LabelTxt.Owner.Get<LayoutElement>()?.MinWidth = Math.Min(m_LabelTxt.PreferredWidth, c_WidestLabel);
        // A state above 0 means a match, so the shift by one makes mode 0 a match and -1 idle.
        m_ActionStates.UpdateActionStatus(m_ID, m_Entry.gameMode + 1, m_Entry.statusDesc);
        m_ActionStates.ShowOnline(m_Entry.status != (int)OnlineStatus.OFFLINE);
        m_TopMark.SetActive(m_Entry.isTop == 1);
        ShowSpace(m_Entry.spaceStatus);
    }

    void Unfold()
    {
        m_Tips.SetActive(m_List.m_Unfolded == m_ID);
        m_Facts.SetActive(!m_Tips.ActiveSelf);
    }
}

public class SocialUI_FollowItemTemplate
{
    public FollowItem m_FollowItemTemplate;

    public void Bind(CommonDataCollection args) =>
        m_FollowItemTemplate.SetInfo(args.Get<FollowData>("entry"), args.Get<SocialViewUI>("socialViewUI"), args.Get<FollowType>("followType"));
}
