using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// Decorates a player's head and name with what they have earned: the frame, the colours of members, dress level, friendship and title,
/// and what the two players are to each other. A template may leave out any part.
/// </summary>
public partial class ShowVipInfo : Component
{
    /// <summary>Raised with false while something covers the heads, so that nothing that moves shines through.</summary>
    public static ObjectCallback<bool>? OnNoticeHeadBoxShowChanged;

    public RawImage? m_Icon;
    public Text? m_NameTxt;

    /// <summary>The mark of members.</summary>
    public SceneObject? m_VipMark;
    public Image? m_VipIcon;
    public Color m_DefaultColor = Color.Clear, m_DefaultOutlineColor, m_VipColor = new(1, 0, 0, 1), m_VipOutlineColor;
    public bool m_CancelNameColor;
    public DressLevelItemUI? m_DressLevelItem;
    public FriendshipIconItem? m_FriendshipIconItem;
    public SceneObject? m_DressLevelContainer, m_FriendshipIconContainer;

    [NonSerialized] public uint m_RoleID;
    [NonSerialized] public int m_FriendshipValue = -1;

    public uint RoleID => m_RoleID;

    public void SetRoleID(uint roleID) => m_RoleID = roleID;

    public void SetHeadInfo(uint roleID, PlayerPublicInfo? info)
    {
        m_RoleID = roleID;
        m_FriendshipValue = LocalDataCenter.GetParam(info, PublicParamType.FriendshipValue);
        if (info != null) Show(IsVip(info), info.curHeadBox, LocalDataCenter.GetParam(info, PublicParamType.DressLevel), info.reservedParams);
    }

    public void SetHeadInfo(HeadInfo info)
    {
        m_RoleID = info.roleID;
        m_FriendshipValue = LocalDataCenter.GetParam(info, PublicParamType.FriendshipValue);
        Show(IsVip(info), info.curHeadBox, LocalDataCenter.GetParam(info, PublicParamType.DressLevel), info.reservedParams);
    }

    void Show(bool vip, int headBox, int dressLevel, int[]? parameters)
    {
        ColorName(vip ? m_VipColor : m_DefaultColor, vip ? m_VipOutlineColor : m_DefaultOutlineColor);
        m_VipIcon?.Owner.SetActive(false);
        m_VipMark?.SetActive(vip);
        m_FriendshipIconContainer?.SetActive(m_FriendshipValue >= 0);
        if (m_FriendshipValue >= 0) m_FriendshipIconItem ??= MakeBadge<FriendshipIconItem>("FriendshipIconItem", m_FriendshipIconContainer);
        SetIconBox(headBox);
        m_DressLevelItem ??= MakeBadge<DressLevelItemUI>("DressLevelItem", m_DressLevelContainer);
        m_DressLevelItem?.SetLevel(dressLevel);
        ShowTitle(parameters);
    }

    void ColorName(Color color, Color outline)
    {
        if (m_CancelNameColor || m_NameTxt == null || color.a <= 0) return;
        m_NameTxt.Color = color;
        if (m_NameTxt.Outline > 0) m_NameTxt.OutlineColor = outline;
    }

    static T? MakeBadge<T>(string template, SceneObject? container) where T : Component
    {
        if (container == null || new DynamicPrefab(template).gameObject is not { } found) return null;
        container.Scale = new(container.Scale.X);
        SceneObject badge = found.Copy(container);
        badge.SetActive(true);
        return badge.Get<T>();
    }

    protected override void OnCreated()
    {
        UIScope life = new(this);
        life.Listen(ref OnNoticeHeadBoxShowChanged, ShowMoving);
        // On the player's card, which lies over the list with this head.
        life.Listen(ref OnFollowListChanged, ShowRelations);
    }

    protected override void OnDestroyed()
    {
        m_VipK_Inst?.Owner.Destroy();
        m_HB_Effect_Inst?.Destroy();
    }

    void ShowMoving(bool show)
    {
        m_HB_Effect_Inst?.SetActive(show);
        m_Title_Inst?.SetActive(show);
    }
}
