/*
 * Hands a player's public or head info to the HomeLandRank badge after setting the jump in m_From.
 * Both forms draw it as not interactable, which clears any click handler of its button.
 */
using GameMessages;

namespace Game;

/// <summary>Holds the badge on a player's card, where it leads nowhere.</summary>
public class HomeLandPlayerInfoRank : Component
{
    public HomeLandRank m_HomeLandRank;

    public void SetInfo(uint roleId, PlayerPublicInfo publicInfo, bool interactable, HomeLandJump jump)
    {
        m_HomeLandRank.m_From = jump;
        m_HomeLandRank.SetInfo(publicInfo, false, roleId);
    }

    public void SetInfo(uint roleId, HeadInfo headInfo, bool interactable, HomeLandJump jump)
    {
        m_HomeLandRank.m_From = jump;
        m_HomeLandRank.SetInfo(headInfo, false);
    }
}
