/*
 * Fills a player's head display from whichever form of data the caller has. Each SetInfo passes
 * through ShowPlayer, which writes id, name, picture and sex; the overloads that get a grade also
 * set the badge and hide the level text. VIP marks, space button and battle royale scores follow
 * last, and only where the source is a HeadInfo or a PlayerPublicInfo.
 */
using GameMessages;

namespace Game;

/// <summary>A player as lists and results show them. A template may leave out any part.</summary>
public class HeadItem : Component, IExample
{
    /// <summary>The sign of the sex is so large.</summary>
    public const float SexScale = .85f;

    /// <summary>May carry the player's VIP marks.</summary>
    public Text? m_AccountNameText;
    public RemoteTexture? m_HeadIcon;

    /// <summary>Below this grade the badge isn't shown.</summary>
    public int m_ShowGradeIconID;
    public UIStateImage? m_Sex;
    public BlueDiamondIcon? m_BlueVipIcon;
    public GradeItem? m_GradeItem;
    public BRGradeItem? m_BRGradeItem;
    public Text? m_LevelText;
    public PlayerSpaceButton? m_PlayerSpaceBtn;

    [NonSerialized] public uint m_RoleID;

    public void SetInfo(uint roleID, string name, string icon, int sex, int grade)
    {
        ShowPlayer(roleID, name, icon, sex);
        m_GradeItem?.SetGrade(grade, false);
        // The badge is given its grade even when it stays hidden: with a threshold of 3, grade 2
        // hides it and grade 3 shows it.
        m_GradeItem?.Owner.SetActive(grade >= m_ShowGradeIconID);
        m_LevelText?.Owner.SetActive(false);
    }

    public void SetInfo(HeadInfo info, int grade)
    {
        SetInfo(info.roleID, info.name, info.icon, info.sex, grade);
        ShowRest(info);
    }

    public void SetInfo(uint roleID, PlayerPublicInfo? info)
    {
        // Null leaves the previous player on display, m_RoleID included.
        if (info == null) return;
        SetInfo(roleID, info.name, info.icon, info.sex, info.grade);
        m_PlayerSpaceBtn?.SetPlayerID(roleID, -1, info);
        m_AccountNameText?.Owner.Get<ShowVipInfo>()?.SetHeadInfo(roleID, info);
        m_BRGradeItem?.SetInfo(LocalDataCenter.GetParam(info, PublicParamType.BattleRoyaleScores));
    }

    /// <summary>Leaves the badge of the grade as it is.</summary>
    public void SetInfo(HeadInfo? info)
    {
        if (info == null) return;
        ShowPlayer(info.roleID, info.name, info.icon, info.sex);
        ShowRest(info);
    }

    void IExample.ShowExample() => SetInfo(LocalDataCenter.MyHeadInfo);

    void ShowPlayer(uint roleID, string name, string icon, int sex)
    {
        m_RoleID = roleID;
        if (m_Sex.Alive())
        {
            m_Sex.State = sex;
            // Shrinks only a sign at full size or larger, so a template's own smaller scale is
            // kept and a repeated call, finding .85, changes nothing.
            if (m_Sex.Owner.Scale.X >= 1) m_Sex.Owner.Scale = new(SexScale);
        }
        m_HeadIcon?.SetTexture(icon, null);
        m_AccountNameText?.Value = name;
        m_BlueVipIcon?.SetRoleID(roleID);
    }

    void ShowRest(HeadInfo info)
    {
        m_PlayerSpaceBtn?.SetPlayerID(info.roleID, -1, null);
        m_AccountNameText?.Owner.Get<ShowVipInfo>()?.SetHeadInfo(info);
        m_BRGradeItem?.SetInfo(LocalDataCenter.GetParam(info, PublicParamType.BattleRoyaleScores));
    }
}
