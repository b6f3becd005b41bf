namespace Game;

/// <summary>The page of play modes: a row of columns, each with one large or up to two small buttons.</summary>
public partial class StartGameUIDemo : Component
{
    public const string InitError = "页面初始化异常";

    /// <summary>What the page offers.</summary>
    public List<SubGameButtonData> m_ButtonDatas = [];

    public readonly List<MainGameButtonData> m_MainButtons = [];

    public void OnClicked(SubGameButtonData data) { }

    /// <summary>Leads to the rooms of teams, unless a match of the player still runs.</summary>
    public static void OnTeamClicked(SubGameButtonData? data) { }
    public static void ShowTeamPage(VoidCallback? onClose, VoidCallback? onShow) => onClose?.Invoke();
    public static void ShowTeamplayButtonClicked(VoidCallback? onClose, VoidCallback? onShow) => ShowTeamPage(onClose, onShow);
}
