using GameMessages;

namespace Game;

/// <summary>What one member did in a team's battle royale.</summary>
public class InGameTeamBROverRankItem : Component
{
    public HeadItem m_HeadItem;
    public Text m_PlayerName, m_Kill, m_Beats, m_Rescues, m_Scores;

    /// <summary>Marks the own row.</summary>
    public SceneObject m_BG;
    public SceneObject? m_MVP;

    /// <summary>The team's members give one for nothing; who only watched pays.</summary>
    public InGameFlowerButton m_FlowerBtn, m_FreeFlowerBtn;
    public FollowStateItem m_FollowState;
    public BRAchievementTips m_AchievesTips;

    /// <summary>Of the texts: for others, for the player.</summary>
    public Color[] m_Colors;

    /// <summary>A member whom the scene doesn't know is left out.</summary>
    public void SetInfo(RpcTeamBROver msg, int index)
    {
        uint id = msg.roleIDs[index];
        bool isOwn = id == LocalDataCenter.MyRoleID, amongMates = GameRuntimeMP.IsMember;
        NameInfo? name = GameRuntimeMP.NameOf(id);
        if ((name?.publicInfo ?? (isOwn ? LocalPlayerDatabase.PlayerInfo?.publicInfo : null)) is not { } info)
        {
            Owner.SetActive(false);
            return;
        }
        m_MVP?.SetActive(id == msg.mvp);
        m_HeadItem.SetInfo(id, info);
        m_BG.SetActive(isOwn);
        m_PlayerName.Color = m_Colors[isOwn ? 1 : 0];
        foreach ((Text cell, int[] figures) in new[] { (m_Kill, msg.kills), (m_Beats, msg.beats), (m_Rescues, msg.rescues), (m_Scores, msg.marks) })
            (cell.Value, cell.Color) = (NumberText.Of(figures.At(index)), m_PlayerName.Color);
        m_Scores.Owner.SetActive(!GameRuntimeMP.IsOfficialCompetition);

        m_FreeFlowerBtn.SetFlowerInfo(id, info.name, false);
        m_FlowerBtn.SetFlowerInfo(id, info.name, false);
        m_FollowState.SetFollowInfo(id, info.name, false);
        m_FreeFlowerBtn.Owner.SetActive(!isOwn && amongMates);
        m_FlowerBtn.Owner.SetActive(!isOwn && !amongMates);

        List<BattleRoyaleAchievement> achieved = BRAchievementTips.Find(msg.achieves?.ElementAtOrDefault(index)?.IDs, isTeam: true);
        m_AchievesTips.Owner.SetActive(achieved.Count > 0);
        m_AchievesTips.SetInfo(achieved);
    }
}
