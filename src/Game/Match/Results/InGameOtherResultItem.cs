/*
 * Fills one player's line for several kinds of result page. SetInfo, SetOfficialCompetitionInfo
 * and SetTeamInfo write their own figures and hand the person to SetPlayerInfo, which stores
 * m_RoleID, works out whether this is the own player, and goes on to SetActions and SetMarks. When
 * no player is known, SetTeamInfo hides the line through that call, while the other two skip it
 * and leave the person's parts as they were.
 */
using GameMessages;

namespace Game;

/// <summary>A line of the results about one player: who it is, the place, and what was reached. A template may leave out most parts.</summary>
public class InGameOtherResultItem : Component
{
    public UIRankText? m_Rank;
    public Text m_ItemName, m_ParamText;

    /// <summary>A second value.</summary>
    public Text? m_Mark;
    public FollowStateItem? m_FollowStatus;
    public RemoteTexture m_HeadIcon;
    public UIStateImage m_Sex;

    /// <summary>The own player's has a look of its own.</summary>
    public UIState<Whose>? m_Frame;
    public BlueDiamondIcon? m_BlueVipIcon;
    public ShowVipInfo? m_Vip_Info;
    public InGameFlowerButton? m_FlowerButton;

    /// <summary>Marks the own player.</summary>
    public SceneObject? m_PlayerTag;
    public InGameMedalItem? m_MedalItem;
    public UIStateImage? m_TeamFlag;

    /// <summary>The player's share of what the team reached, written as such or as the value itself.</summary>
    public UIProgressBar? m_ProgressBar;
    public bool m_ShowPercentage;
    public UIState<Whose>? m_Bg;
    public Text? m_RewardText;

    /// <summary>Transparent for the colour of the template.</summary>
    public Color m_SelfNameColor, m_OtherNameColor;
    public List<InGameMedalItem> m_OfficialCompetitionMedalItems = [];
    public Text? m_ParamText2, m_RankNum;

    [NonSerialized] public uint m_RoleID;

    /// <summary>Who plays here, or who is watched.</summary>
    bool IsOwn => m_RoleID == (InGameScene.Inst?.PlayerID ?? LocalDataCenter.MyRoleID);

    public void SetInfo(uint id, int rank, float param, NameInfo? nameInfo, byte cup, bool showSelfBG)
    {
        if (nameInfo != null) SetPlayerInfo(nameInfo, showSelfBG);
        m_Rank?.text = NumberText.Of(rank);
        // Rounds down, so 12.9 is shown as 12.
        UINumberEffect.Write(m_ParamText, (int)MathF.Floor(param));
        m_MedalItem?.SetInfo(cup, rank, 0);
        m_TeamFlag?.Owner.SetActive(GameRuntimeMP.IsPlayWithTeam);
        // teamOrderID counts from 1 and the flag's states from 0, so team 1 takes state 0.
        if (m_TeamFlag.Alive() && nameInfo != null) m_TeamFlag.State = nameInfo.teamOrderID - 1;
    }

    public void SetMark(int mark)
    {
        m_Mark?.Value = NumberText.Grouped(mark);
    }

    public void SetMatchInfo(uint id, int rank, float param, int beans, NameInfo? nameInfo)
    {
        SetInfo(id, rank, param, nameInfo, 0, true);
        m_RewardText?.Value = NumberText.Of(beans);
    }

    public void SetOfficialCompetitionInfo(uint id, int rank, float param, NameInfo? nameInfo, byte[]? cups, bool showSelfBG, short[]? ranks)
    {
        m_RankNum?.Value = NumberText.Of(rank);
        if (nameInfo != null) SetPlayerInfo(nameInfo, showSelfBG);
        m_ParamText.Value = "";
        m_ParamText2?.Value = Floor(param);
        // Comes after SetPlayerInfo, which fills the follow and flower parts, so these end up
        // hidden whatever that call did to them.
        foreach (Component? part in new Component?[] { m_MedalItem, m_FollowStatus, m_FlowerButton }) part?.Owner.SetActive(false);
        // Unless both arrays are there, the medal slots keep what they had.
        if (cups == null || ranks == null) return;
        for (int i = 0; i < m_OfficialCompetitionMedalItems.Count; i++)
        {
            // A slot needs a cup and a rank at the same index: three cups with two ranks fill two
            // slots, and the rest are hidden.
            bool shown = i < cups.Length && i < ranks.Length;
            if (shown) m_OfficialCompetitionMedalItems[i].SetInfo(cups[i], ranks[i], 0);
            m_OfficialCompetitionMedalItems[i].Owner.SetActive(shown);
        }
    }

    public void SetTeamInfo(NameInfo? nameInfo, int rank, float param, float total)
    {
        SetPlayerInfo(nameInfo, true);
        m_Rank?.text = NumberText.Of(rank);
        // Rank and bar are written even if SetPlayerInfo has just hidden the line.
        m_ProgressBar?.SetProgress(param, total, m_ShowPercentage ? "" : Floor(param));
    }

    /// <summary>Hides the line when nobody is known.</summary>
    public void SetPlayerInfo(NameInfo? nameInfo, bool showSelfBG)
    {
        if (nameInfo == null)
        {
            // The path below doesn't switch Owner on again, so a caller that reuses a hidden line
            // has to do that itself.
            Owner.SetActive(false);
            return;
        }
        m_RoleID = nameInfo.id;
        m_ItemName.Value = nameInfo.name;
        m_Sex.State = nameInfo.publicInfo?.sex ?? 0;
        m_HeadIcon.SetTexture(nameInfo.publicInfo?.icon, null);
        // IsOwn compares m_RoleID, so it may be read only after that is set above. Without an
        // arena scene it falls back to the local account's id.
        bool own = IsOwn;
        Whose whose = own ? Whose.Own : Whose.Other;
        m_Frame?.State = whose;
        m_Bg?.State = whose;
        // showSelfBG governs this tag alone; frame and background follow the own player in either
        // case.
        m_PlayerTag?.SetActive(own && showSelfBG);
        SetActions(nameInfo);
        SetMarks(nameInfo, own);
    }

    void SetActions(NameInfo player)
    {
        // The last argument is true for an npc, and for everybody while the match is only being
        // watched.
        m_FollowStatus?.SetFollowInfo(player.id, player.publicInfo?.name ?? "", player.npc || GameRuntimeMP.WitnessMode);
        m_FlowerButton?.SetFlowerInfo(player);
        Owner.GetBelow<PlayerSpaceButton>(inactiveToo: true)?.SetPlayerID(player.id, -1, player.publicInfo);
    }

    void SetMarks(NameInfo player, bool own)
    {
        // For an npc the icon is hidden and m_Vip_Info is left untouched, but the decorator on the
        // name further down is filled for npcs too.
        if (player.npc) m_BlueVipIcon?.Owner.SetActive(false);
        else
        {
            m_BlueVipIcon?.SetRoleID(player.id);
            m_Vip_Info?.SetHeadInfo(player.id, player.publicInfo);
        }
        if (m_ItemName.Owner.Get<ShowVipInfo>() is not { } decorator) return;
        Color color = own ? m_SelfNameColor : m_OtherNameColor;
        // A colour with alpha 0 leaves the decorator's own default. It is set before SetHeadInfo
        // so that it is in place when that call runs.
        if (color.a > 0) decorator.m_DefaultColor = color;
        decorator.SetHeadInfo(player.id, player.publicInfo);
    }

    static string Floor(float value) => NumberText.Of((int)MathF.Floor(value));
}
