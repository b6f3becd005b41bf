/*
 * Fills one row of the gem battle's list. SetInfo takes the same index in the message's parallel
 * arrays for the player, the numbers and the achievements, and hides the row if no public info is
 * found. Whether the row is the own one and whether the user belongs to the side decide the
 * colours and the flower buttons.
 */
using GameMessages;

namespace Game;

/// <summary>One player at the end of a gem battle.</summary>
public class InGameGemOverRankItem : Component
{
    const int c_Mvp = 1;

    public HeadItem m_HeadItem;
    public Text m_PlayerName, m_Gems, m_Kill, m_Scores, totalGems;

    /// <summary>Marks the own row.</summary>
    public SceneObject m_BG;
    public SceneObject? m_MVP;

    /// <summary>Holds the flower that costs coins. Mates give a free one instead.</summary>
    public SceneObject m_StateBtns;
    public InGameFlowerButton m_FlowerBtn, m_FreeFlowerBtn;
    public FollowStateItem m_FollowState;

    /// <summary>For the others, and for the own row.</summary>
    public Color[] m_Colors = [];

    public void SetInfo(RpcGemOver msg, int index)
    {
        uint id = msg.roleIDs[index];
        // The side is asked for the user's own ID and not the row's, so it comes out the same for
        // all rows.
        bool own = id == LocalDataCenter.MyRoleID, inTeam = GameRuntimeMP.IsOwnSide(LocalDataCenter.MyRoleID);
        // The own row can fall back on the local player data when the match has no name for it.
        PlayerPublicInfo? player = GameRuntimeMP.NameOf(id)?.publicInfo ?? (own ? LocalPlayerDatabase.PlayerInfo?.publicInfo : null);
        Owner.SetActive(player != null);
        if (player == null) return;
        // Only the first achievement counts: 1 at the front shows the mark; an empty or missing
        // list hides it.
        m_MVP?.SetActive(msg.achieves?.ElementAtOrDefault(index)?.IDs is [c_Mvp, ..]);
        m_HeadItem.SetInfo(id, player);
        m_BG.SetActive(own);
        m_PlayerName.Color = m_Colors[own ? 1 : 0];
        // The numbers copy the name's colour, so that has to be set first.
        foreach ((Text text, int[] values) in ((Text, int[])[])[(m_Gems, msg.gems), (m_Kill, msg.kills), (m_Scores, msg.marks), (totalGems, msg.totalGems)])
            (text.Value, text.Color) = (NumberText.Of(values.At(index)), m_PlayerName.Color);
        m_StateBtns.SetActive(!own && !inTeam);
        m_FlowerBtn.SetFlowerInfo(id, player.name, false);
        if (inTeam) m_FreeFlowerBtn.SetFlowerInfo(id, player.name, false);
        else m_FreeFlowerBtn.Owner.SetActive(false);
        m_FollowState.SetFollowInfo(id, player.name, false);
    }
}
