using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

// The station's reward: how it looks, and claiming it.
public partial class GloryRoadItem
{
    /// <summary>The lobby leads a new player to the road at this step.</summary>
    const int c_GuidedGrade = 4;

    public SceneObject m_ItemLayout, m_ReceivedMark;
    public GloryRoadReward m_AwardItem;

    /// <summary>What pales while the grade is out of reach.</summary>
    public Graphic[] m_Tinted;
    public Color m_GrayColor, m_NormalColor = Color.White;

    GloryRoadTableInfo? m_GloryRoadInfo;

    /// <summary>None until the road has heard from the servers.</summary>
    public ReceiveStatus? Status { get; private set; }

    public void SetReceivedStatus(ReceiveStatus status)
    {
        if (status == Status) return;
        Status = status;
        UpdateItemInfo();
    }

    public void OnGetRewardClick()
    {
        if (PlayerInfo?.publicInfo?.grade == c_GuidedGrade) NewPlayerGuideManager.SetMark(GuideType.Lobby_Glory_Start);
        if (Status == ReceiveStatus.unableRecive)
            UILobby.Current?.ShowTips(StringUtility.Format(Localization.GloryRoadRewardUnableRecive, m_GradeInfo.Name));
        else if (Status == ReceiveStatus.notYetReceive) Claim();
    }

    void Claim() => this.WhileShown().Claim(give => RequestGradeReward(m_GradeInfo.Id, answer =>
    {
        if (answer.item is not { } item) return;
        // A skin has a page of its own in place of the popup.
        bool isSkin = LocalResources.DropItemTable.Find(item.itemID)?.Type == DropItemType.Skin;
        give(isSkin ? [] : [item]);
        if (isSkin) GameHttpManager.Inst?.WhenIdle(() => PresentSkin(item));
        SetReceivedStatus(ReceiveStatus.alreadyReceive);
        RefreshGloryRoadInfo();
    }));

    static void PresentSkin(ItemInfo skin)
    {
        GainNewRoleUI.Present(skin);
        CheckDirectionalGift(DirectionalGiftEnum.Evolution);
    }

    void UpdateItemInfo()
    {
        bool locked = Status == ReceiveStatus.unableRecive;
        m_GradeItem.Owner.Scale = new Vector3(locked ? .82f : 1);
        m_ItemLayout.Scale = new Vector3(locked ? .9f : 1);
        foreach (Graphic part in m_Tinted) part.Color = locked ? m_GrayColor : m_NormalColor;
        m_ReceivedMark.SetActive(Status == ReceiveStatus.alreadyReceive);

        m_AwardItem.Owner.SetActive(false);
        if (!locked && Status != ReceiveStatus.notYetReceive || m_GloryRoadInfo == null) return;
        if (m_GloryRoadInfo.Reward(static ring => IsOwnedHeadBox(ring, true)) is var (item, count)) m_AwardItem.Show(item, count, claimable: !locked);
    }
}
