using GameMessages;
using PlatformID = GameMessages.PlatformID;

namespace Game;

/// <summary>
/// The scoreboard: the best ten of the arena, and the player's own row below them when it isn't there. It makes way for the open medals, and
/// modes for teams have boards of their own.
/// </summary>
public partial class InGameRankUI : GameNetBehaviour
{
    const float c_FirstRow = -25, c_RowHeight = 33, c_BoardRim = 74;

    public InGameRankItem m_RankItemPrefab;

    /// <summary>The board comes with the first ranking, and is as long as that.</summary>
    public SceneObject m_Board;

    /// <summary>Carry the own row and the others.</summary>
    public SceneObject m_MyRank, m_Rank;
    public UIStateItem? m_Logo;

    /// <summary>Which of the row template's badges are used, the first place first; and the colour of each row.</summary>
    public List<int> m_RankSpriteConfigs = [];
    public List<Color> m_RankColorConfigs = [];

    /// <summary>Tells what counts in a custom room, and with large heads.</summary>
    public SceneObject? m_CustomRoomTitle;
    public bool m_UsePrefabMyRankColor;
    public Color m_PrefabMyRankColor = Color.White;
    public int m_MAX_RANK_NUM = 10;
    public InGameRankItem? m_MyRankItem;

    [NonSerialized] public List<InGameRankItem> m_RankList = new(10);
    [NonSerialized] public bool m_PlayerInTopRanks, m_ExistEmptyNameInfo, m_ShowingMedalRank, m_RankRefreshed, m_MyRankRefreshed;

    /// <summary>How often missing names are still asked for.</summary>
    [NonSerialized] public int TryCount = 3;
    [NonSerialized] public RpcRankSync? m_RankSync;
    [NonSerialized] public string[] m_RankTitle = [];

    Color OwnColor => m_UsePrefabMyRankColor ? m_PrefabMyRankColor : new Color(0, 1, 0);

    public override void OnRankSync(RpcRankSync msg)
    {
        if (GameRuntimeMP.IsPlayWithTeam) return;
        m_RankSync = msg;
        m_RankRefreshed = true;
        if (!GameRuntimeSP.IsSingleFree) return;
        GameRuntimeSP.m_LengthRanks = msg;
        if (InGameMedalUI.Inst == null) return;
        // There is no server that would tell the medals.
        GameRuntimeSP.RefreshRank();
        GameNetManager.Inst?.LocalRpc(new RpcMedalInfo { medalCurInfos = GameRuntimeSP.Medals });
    }

    public override void OnPlayerInfoSync(RpcPlayerInfoSync msg) => m_MyRankRefreshed = true;

    public void OnRankClicked() => InGameMedalUI.Inst?.OnRankClicked();
    public void Popup(UIPopup popup) => UILobby.Current?.Popup(popup);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_RankItemPrefab.Owner.SetActive(false);
        MakeRows();
        m_Board.SetActive(false);
        m_MyRank.SetActive(false);
        m_MyRankItem ??= m_RankItemPrefab.Copy(m_MyRank);
        m_MyRankItem.Owner.SetActive(true);
        m_MyRankItem.Owner.SetParent(m_MyRank, keepWorldPlacement: false);
        m_MyRankItem.Set("", "", "");
        m_MyRankItem.SetLook(own: true, OwnColor);
        m_Logo?.State = LocalPlayerDatabase.LoginPlatformID == PlatformID.VARiza ? 0 : 1;
        m_RankTitle = [.. new[] { Localization.Length, Localization.EatCandy, Localization.Kill,
            Localization.Destroy }.Select(static what => what + Localization.RankNum)];
        PlayerController.OnPlayerRespawn.Add(OnPlayerRespawn);
        InGameMedalUI.OnOpenMedalPanelCallback.Add(OnOpenMedalPanel);
        InGameMedalUI.OnCloseMedalPanelCallback.Add(OnCloseMedalPanel);
    }

    protected override void OnStart()
    {
        m_Logo?.Owner.SetActive(!GameRuntimeMP.Has(Trait.Medals));
        if (m_CustomRoomTitle == null) return;
        int type = (int)GameRuntimeMP.RanksBy;
        bool titled = type <= m_RankTitle.Length && (type != (int)MedalType.FinalLength || PlayedMatch.Current.HasRoomGoal);
        m_CustomRoomTitle.SetActive(titled);
        if (titled && m_CustomRoomTitle.GetBelow<Text>() is { } title) title.Value = m_RankTitle[type - 1];
    }

    void MakeRows()
    {
        List<Sprite> badges = [.. m_RankSpriteConfigs.Where(i => i < m_RankItemPrefab.m_Rank.m_RankSprites.Count)
            .Select(i => m_RankItemPrefab.m_Rank.m_RankSprites[i])];
        for (int i = 0; i < m_MAX_RANK_NUM; i++)
        {
            InGameRankItem row = m_RankItemPrefab.Copy(m_Rank);
            row.Owner.AnchoredPosition = new Vector2(0, c_FirstRow - c_RowHeight * i);
            row.m_Rank.m_RankSprites = badges;
            row.Set(NumberText.Of(i + 1), "", "");
            row.SetLook(own: false, ColorOf(i));
            m_RankList.Add(row);
        }
    }

    Color ColorOf(int row) => row < m_RankColorConfigs.Count ? m_RankColorConfigs[row] : Color.White;

    void OnPlayerRespawn()
    {
        if (GameRuntimeMP.WitnessMode && InGameSceneMP.Inst?.PlayerNameInfo is { } followed) m_MyRankItem!.m_SlitherName.Value = followed.name;
    }

    void OnOpenMedalPanel()
    {
        m_ShowingMedalRank = true;
        Owner.Scale = Vector3.Zero;
    }

    void OnCloseMedalPanel()
    {
        m_ShowingMedalRank = false;
        Owner.Scale = Vector3.One;
        m_MyRank.SetActive(m_Board.ActiveSelf && !m_PlayerInTopRanks);
    }
}
