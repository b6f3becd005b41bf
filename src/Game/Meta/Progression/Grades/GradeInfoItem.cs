/*
 * Draws one row of the grade page: badge, background, effects, the season's presents and, on the
 * player's own grade, their head. GradeInfoUI fills the row through SetInfo, which also keeps the
 * grade for OnClick to explain.
 */
namespace Game;

/// <summary>A grade on the page of all grades.</summary>
public class GradeInfoItem : Component
{
    public GradeItem m_GradeItem;
    public Image m_Bg;

    /// <summary>The player's head, in an object that is shown on their own grade only.</summary>
    public HeadItem? m_MyHead;
    public DropItemUI m_DropItem;
    public SceneObject m_DropItemLayout;
    public GradeItemEffect? m_Effect;
    public UIPopup? m_GradeInfoTips;

    GradeInfo? m_Info;

    public SceneObject BgRectTransform => m_Bg.Owner;

    public void SetInfo(GradeInfo gradeInfo, GradeMappingInfo gradeMapping, bool isMyGrade)
    {
        m_Info = gradeInfo;
        m_GradeItem.SetGrade(gradeMapping.Id, false);
        m_Bg.Sprite = SpriteSource.Inst.FindSprite(gradeInfo.Background);
        m_Effect?.SetInfo(gradeInfo);
        SetMyGrade(isMyGrade);
        ShowBonus(gradeInfo.SeasonBonusIds, gradeInfo.SeasonBonusNumbers);
    }

    public void SetMyGrade(bool isMyGrade)
    {
        if (m_MyHead == null) return;
        // The parent is switched before the player's data is looked for, so the marker follows
        // isMyGrade even while that data is missing.
        m_MyHead.Owner.Parent?.SetActive(isMyGrade);
        if (!isMyGrade || LocalPlayerDatabase.PlayerInfo?.publicInfo is not { } mine) return;
        m_MyHead.SetInfo(LocalDataCenter.MyRoleID, mine);
        m_MyHead.Owner.Get<ShowVipInfo>()?.SetHeadInfo(LocalDataCenter.MyRoleID, mine);
    }

    /// <summary>Explains the grade.</summary>
    public void OnClick()
    {
        if (m_Info != null) UILobby.Show<GradeTipsInfo>(m_GradeInfoTips?.Owner)?.SetInfo(m_Info.UpGradeDesc, m_Info.NewSeasonGradeDesc2);
    }

    /// <summary>
    /// Zip stops at the shorter array: items [7, 8, 9] with counts [2, 1] give two tiles, and 9 is
    /// left out.
    /// </summary>
    void ShowBonus(int[] items, int[] counts) => m_DropItemLayout.Fill(m_DropItem, items.Zip(counts), static (tile, bonus) =>
    {
        tile.SetInfo(bonus.First, bonus.Second);
        // Comes after the tile's own SetInfo, so that the item name written for a count of 1
        // stays.
        tile.Owner.Get<GradeRewardSpecial>()?.SetInfo(bonus.First, bonus.Second);
    });
}
