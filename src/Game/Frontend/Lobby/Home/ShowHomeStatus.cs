namespace Game;

/// <summary>Which parts of the lobby's home are shown.</summary>
[Serializable]
public class ShowHomeStatus
{
    public bool StartPanel, MonthlyCardAward, LobbySkinPanel, ModuleStatusTip, LeftTop, PlayerInfo,
        Top, Menu, Bottom, RightTop, RankButton, RelayChatButton, PTokenIcon;
    public int LobbyBackGroundIndex;
}
