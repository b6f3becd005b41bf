using GameMessages;
using static Game.LocalPlayerDatabase;

namespace Game;

/// <summary>A guild's page: the player's own, or another one without what is only for members.</summary>
public class UnionUI : UIEventListener, IExample
{
    /// <summary>Opened with this, the page also offers the way to the contest.</summary>
    public const int FromLobby = 1;

    const int c_Members = 1, c_Grade = 2, c_Pieces = 3, c_Honours = 4, c_News = 5;

    public UITabPage m_TabPage;
    public SceneObject m_PieceRedPoint, m_UMacthIcon;
    public List<SceneObject> m_OtherPlayerHideBtns;

    public static bool IsMyUnion => OtherPlayerUnionID == 0;

    /// <summary>Null until the servers have told of the guild that is shown.</summary>
    public static HttpResponsePlayerUnionInfo? CurUnionInfo => (IsMyUnion ? PlayerUnionInfo : OtherPlayerUnionInfo) is { unionPublicinfo.id: not 0 } info
        && info.unionPublicinfo.id == (IsMyUnion ? PlayerInfo?.curUnionID : OtherPlayerUnionID) ? info : null;

    /// <summary>That of a plain member on the page of another guild.</summary>
    public static UnionJob MyJob => IsMyUnion ? CurUnionInfo?.curUnionJob ?? UnionJob.Member : UnionJob.Member;

    /// <summary>Whose page this is, also while another guild's lies above it; 0 is the player's own.</summary>
    int m_UnionID;

    /// <summary>The player has asked to join the guild that is shown.</summary>
    public bool HadSubmit { get; set; }

    IEnumerable<ExampleState> IExample.States =>
    [
        Tab("members", c_Members), Tab("grade", c_Grade), Tab("pieces", c_Pieces), Tab("honours", c_Honours), Tab("news", c_News),
        new("other", () => SetOtherPlayerUnionInfo(1004, 0)),
    ];

    /// <summary>0 is the player's own guild.</summary>
    public static void Open(int unionID, int hadSubmit) =>
        UILobby.Show<UnionUI>(ResourcePrefabsManager.GetUIPage(OpenModuleType.Union)?.Owner)?.SetOtherPlayerUnionInfo(unionID, hadSubmit);

    public void SetOtherPlayerUnionInfo(int unionID, int hadSubmit)
    {
        m_UnionID = LocalDataCenter.IsMyUnion(unionID) ? 0 : unionID;
        (OtherPlayerUnionID, OtherPlayerUnionInfo, HadSubmit) = (m_UnionID, null, hadSubmit != 0);
        foreach (SceneObject button in m_OtherPlayerHideBtns) button.SetActive(IsMyUnion);
        m_TabPage.SetSelectedTabIndex(0);
        OnPlayerUnionInfoChanged.Raise();
        this.DrawSoon(Refresh);
    }

    public override void OnEnterUI(int param)
    {
        Opening.Listen(ref OnPlayerUnionInfoChanged, DrawRedPoint);
        Opening.Listen(ref OnUnionChanged, FollowMembership);
        Opening.Listen(ref GameMsgUdpService.OnEventCallback, FollowNews);
        // Each day has its own wishes.
        Opening.Listen(ref OverDayChecker.OnOverDay, () => m_TabPage.m_SelectedButton?.m_TabContent?.Get<UnionPieceDonatePage>()?.Renew());
        m_UMacthIcon.SetActive(false);
        if (param == FromLobby) Opening.Every(0, 1, () => m_UMacthIcon.SetActive(IsMyUnion && UMacthIcon.IsOpen()));
        SetOtherPlayerUnionInfo(0, 0);
    }

    /// <summary>Who has talked to the guild in the chat, or changed something in a popup, sees what came of it.</summary>
    public override void OnComeBackUI() => RefreshAll();

    /// <summary>Before the tabs, which ask for what this says.</summary>
    protected override void OnEnabled()
    {
        if (OtherPlayerUnionID != m_UnionID) (OtherPlayerUnionID, OtherPlayerUnionInfo) = (m_UnionID, null);
    }

    public override void OnExitUI() => m_UnionID = 0;

    public void OnTabChanged()
    {
        m_TabPage.m_SelectedButton?.m_TabContent?.Get<IGuildList>()?.Load();
        if (m_PieceRedPoint.ActiveSelf) DrawRedPoint();
        // Gifts to other members' wishes have raised it.
        if (m_TabPage.GetSelectedTabIndex() == c_Grade) Refresh();
    }

    ExampleState Tab(string name, int index) => new(name, () => m_TabPage.SetSelectedTabIndex(index));

    void DrawRedPoint()
    {
        bool isNew = LocalDataCenter.CheckUnionPieceRedPoint(), isSeen = m_TabPage.GetSelectedTabIndex() == c_Pieces;
        if (isNew && isSeen) LocalDataCenter.ClearUnionPieceRedPoint();
        m_PieceRedPoint.SetActive(isNew && !isSeen);
    }

    void Refresh() => RefreshPlayerUnionInfo(OtherPlayerUnionID, Opening.Guard(() =>
    {
        if (CurUnionInfo != null) return;
        UILobby.Current?.ShowTips(IsMyUnion ? Localization.NotUnion : Localization.TipsSearchNoUnion);
        if (IsMyUnion) LocalDataCenter.ClearUnion();
        else Owner.Get<UIPage>()!.GoBack();
    }));

    /// <summary>Somebody has joined or left, or has another job, or the guild another crest or notice.</summary>
    void FollowNews(RpcMsgEvent news)
    {
        if (news.moduleID == GameMsgUdpService.GuildChanged && IsMyUnion) RefreshAll();
    }

    void RefreshAll()
    {
        Refresh();
        SceneObject? tab = m_TabPage.m_SelectedButton?.m_TabContent;
        tab?.GetBelow<LightUI.UIDataScrollView>()?.Renew();
        if (tab?.Get<UnionPieceDonatePage>() != null) RefreshUnionPieceDonateList();
    }

    /// <summary>The guild may have let the player in, or sent them away.</summary>
    void FollowMembership()
    {
        if (m_UnionID == 0 && !LocalDataCenter.InUnion) UILobby.Current?.GoHome(true);
        else if (LocalDataCenter.IsMyUnion(m_UnionID)) SetOtherPlayerUnionInfo(0, 0);
        else OnPlayerUnionInfoChanged.Raise();
    }
}
