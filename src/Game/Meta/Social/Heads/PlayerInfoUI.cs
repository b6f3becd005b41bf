/*
 * Draws a player's public info into whatever parts the template has. Enabling the component and
 * UseOtherPlayerInfo both schedule Draw, which first decides between the own player and the given
 * one and then fills all parts from that one info. Changes of the own player's info schedule it
 * again while it is shown. Red points take a path of their own: ShowRedPoints reads
 * ModuleStatusTip and the new titles, and runs on their events without a redraw of the rest.
 */
using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>
/// Who a player is: name, head, grade, level and more. It shows the own player
/// unless it is given another. A template may leave out any part.
/// </summary>
public class PlayerInfoUI : Component
{
    public Text? m_AccountName, m_SexText, m_AgeText, m_RegionText, m_LevelTxt, m_NowExp, m_NextExp, m_HomelandLevelText;
    public RemoteTexture? m_AccountIcon;
    public GradeItem? m_Grade;
    public UIStateImage? m_SexImage;
    public ExpBar? m_ExpBar;

    /// <summary>The level no longer matters once a player has grades.</summary>
    public bool m_HideExpBarOnGrade;
    public BlueDiamondIcon? m_BlueVipIcon;
    public Slider? m_HomelandLevelSlider;
    public HomeLandPlayerInfoRank? m_HomeLandPlayerInfoRank;
    public SceneObject? m_HomelandMoneyItem, m_HomelandGradeButton, m_HomelandGradeRedPoint;

    /// <summary>What is new about the own head: a frame, a frame as a present, a title, a picture; 0 for nothing.</summary>
    public UIStateItem? m_RedPoint;
    public BRGradeItem? m_BRGradeItem;
    public DressLevelAndRankItemUI? m_DressLevelAndRankItemUI;

    [NonSerialized] public uint m_OtherPlayerID;
    [NonSerialized] public PlayerPublicInfo? m_OtherInfo;

    public void UseOtherPlayerInfo(PlayerPublicInfo info, uint roleId)
    {
        (m_OtherInfo, m_OtherPlayerID) = (info, roleId);
        this.DrawSoon(Draw);
    }

    /// <summary>Leads to the titles, for players who wear one.</summary>
    public void OnMySpaceTitleButtonClick()
    {
        // This looks at the own player's title, whoever is shown.
        if (LocalDataCenter.GetParam(PlayerInfo?.publicInfo, PublicParamType.UseTitle) <= 0) return;
        JumpModuleManager.Inst?.JumpModule(OpenModuleType.MySpace, null,
            static () => UILobby.Current?.CurrentPage()?.Owner.Get<MySpaceUI>()?.GotoMySpaceTitle());
    }

    protected override void OnEnabled()
    {
        UIScope shown = this.WhileShown();
        shown.Listen(ref LocalPlayerDatabase.OnPlayerInfoChanged, DrawLater);
        this.DrawSoon(Draw);
        // A template without either red point needs none of the listeners below.
        if (m_RedPoint == null && m_HomelandGradeRedPoint == null) return;
        shown.Listen(ref ModuleStatusTip.OnModuleStatusRefreshed, ShowRedPoints);
        shown.Listen(ref OnNewTitleInfoChanged, ShowRedPoints);
        shown.Listen(ref OnNewSkinAndDressInfoChanged, ShowRedPoints);
        ShowRedPoints();
    }

    void DrawLater() => this.DrawSoon(Draw);

    void Draw()
    {
        // Another player is shown only if both the info and a foreign ID are there; info with ID 0
        // still draws the own player.
        bool own = m_OtherInfo == null || m_OtherPlayerID == 0 || LocalDataCenter.IsMyRoleID(m_OtherPlayerID);
        // The own info may not be there yet. Nothing is drawn then, and OnPlayerInfoChanged brings
        // it here again.
        if ((own ? PlayerInfo?.publicInfo : m_OtherInfo) is not { } info) return;
        uint role = own ? LocalDataCenter.MyRoleID : m_OtherPlayerID;
        m_AccountName?.Value = info.name;
        m_AccountName?.Owner.Get<ShowVipInfo>()?.SetHeadInfo(role, info);
        m_AccountIcon?.Owner.Get<ShowVipInfo>()?.SetHeadInfo(role, info);
        m_AccountIcon?.SetTexture(info.icon, null);
        m_Grade?.SetGrade(info.grade, false);
        m_SexText?.Value = info.sex == 0 ? Localization.Male : Localization.Female;
        if (m_SexImage != null) (m_SexImage.State, m_SexImage.Owner.Scale) = (info.sex, new(HeadItem.SexScale));
        m_AgeText?.Value = StringUtility.Format(Localization.AgeFormat, info.age);
        if (m_RegionText != null) RemoteIPRegion.SetRegionText(m_RegionText, info.ip, info.area);
        m_DressLevelAndRankItemUI?.SetLevelAndRank(LocalDataCenter.GetParam(info, PublicParamType.DressLevel),
            LocalDataCenter.GetParam(info, PublicParamType.DressRank), role);
        // A grade below 0 stands for none: with m_HideExpBarOnGrade on, -1 keeps the bar and 0
        // already hides it.
        m_ExpBar?.Owner.SetActive(!m_HideExpBarOnGrade || info.grade < 0);
        // Without levelInfo the bar keeps what it showed, while the level text below is set to
        // null.
        if (info.levelInfo != null) m_ExpBar?.SetLevelInfo(info.levelInfo);
        m_LevelTxt?.Value = info.levelInfo?.level.ToString();
        m_BlueVipIcon?.SetRoleID(role);
        m_BRGradeItem?.SetInfo(LocalDataCenter.GetParam(info, PublicParamType.BattleRoyaleScores));
        ShowHomeland(info);
        m_HomeLandPlayerInfoRank?.SetInfo(role, info, false, HomeLandJump.DEFAULT);
        // Money and the grade button belong to the own player, and go when somebody else is shown.
        m_HomelandMoneyItem?.SetActive(own);
        m_HomelandGradeButton?.SetActive(own);
    }

    void ShowHomeland(PlayerPublicInfo info)
    {
        LocalResources.GetHomelandGradeExpInfo(LocalDataCenter.GetParam(info, PublicParamType.HomelandExp), out int level, out int exp, out int next);
        m_HomelandLevelText?.Value = StringUtility.Format(Localization.LevelFormat, level);
        m_NowExp?.Value = exp.ToString();
        m_NextExp?.Value = next.ToString();
        // With 30 of 120 points the slider stands at 0.25; the cast keeps the fraction that a
        // division of integers would drop. When next is below 1 there is nothing to divide by, and
        // the slider is full.
        m_HomelandLevelSlider?.Value = next < 1 ? 1 : (float)exp / next;
    }

    void ShowRedPoints()
    {
        // Without the status object the points stay as they are until one of the events calls
        // again.
        if (ModuleStatusTip.Inst is not { } states) return;
        m_RedPoint?.State = NewsInSpace(states);
        // An ID of 0 means the own player, so it is replaced by the own ID before the test; the
        // award is never marked on somebody else.
        m_HomelandGradeRedPoint?.SetActive(states.GetValue(ModuleType.HOMELAND_GRADE_AWARD, 0) > 0
            && LocalDataCenter.IsMyRoleID(m_OtherPlayerID == 0 ? LocalDataCenter.MyRoleID : m_OtherPlayerID));
    }

    /// <summary>The state of the red point: which kind of new thing waits in the player's space, 0 for none.</summary>
    static int NewsInSpace(ModuleStatusTip states)
    {
        // The order is the priority, as one point can show one state: a new frame together with a
        // new picture gives 1, and the picture's 4 appears only when nothing above it waits.
        if (states.GetRedPoint(ModuleType.NEW_HEAD_BOX, 0)) return 1;
        if (states.GetRedPoint(ModuleType.SEND_GIFT_NEW_HEAD_BOX, 0) || states.GetRedPoint(ModuleType.RECEIVE_GIFT_NEW_HEAD_BOX, 0)) return 2;
        if (GarderobeNewObtain?.newTitles is { Length: > 0 }) return 3;
        return states.GetRedPoint(ModuleType.NEW_HEAD_ICON, 0) ? 4 : 0;
    }
}
